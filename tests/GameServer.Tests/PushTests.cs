using System.Collections.Specialized;
using System.Text;
using Google.Protobuf;
using SocketIOClient;
using SocketIOClient.Common;
using Willowmend.Engine;

namespace Willowmend.GameServer.Tests;

public class PushTests
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(20);

    [Fact]
    public async Task Pushes_messages_to_their_player_alone()
    {
        await using var server = await TestServer.Start();
        var (ann, ben) = (await server.Join("ann"), await server.Join("ben"));
        var pushed = new TaskCompletionSource<(string?, byte[]?)>();
        using var channel = Channel(server, ann.Token);
        channel.On("/push", push =>
        {
            pushed.TrySetResult((push.GetValue<string>(0), push.GetValue<byte[]>(1)));
            return Task.CompletedTask;
        });
        await channel.ConnectAsync();

        Assert.Equal(0, await server.Host.PushAsync(ben.Login.PlayerId, new SHeartBeat()));
        Assert.Equal(1, await server.Host.PushAsync(ann.Login.PlayerId, new SHeartBeat { Timestamp = 7 }));

        var (type, body) = await pushed.Task.WaitAsync(patience);
        Assert.Equal("SHeartBeat", type);
        Assert.Equal(7ul, SHeartBeat.Parser.ParseFrom(Cipher(server, body!)).Timestamp);
    }

    [Theory]
    [InlineData("CClaimMail", "2")]
    [InlineData("CGetPersonas", "0")]
    [InlineData("CNothing", "4")]
    public async Task Answers_requests_with_their_code(string request, string code)
    {
        await using var server = await TestServer.Start();
        using var channel = Channel(server, (await server.Join("ann")).Token);
        await channel.ConnectAsync();
        var answer = new TaskCompletionSource<string?>();

        await channel.EmitAsync(request, [Cipher(server, new CClaimMail { MailId = "none" }.ToByteArray()), false], data =>
        {
            answer.TrySetResult(data.GetValue<string>(0));
            return Task.CompletedTask;
        });

        Assert.Equal(code, await answer.Task.WaitAsync(patience));
    }

    [Fact]
    public async Task Lets_nobody_in_without_a_login()
    {
        await using var server = await TestServer.Start();
        using var channel = Channel(server, "guess");

        await Assert.ThrowsAnyAsync<Exception>(() => channel.ConnectAsync());
    }

    [Fact]
    public async Task Keeps_no_program_from_ending()
    {
        await using var server = await TestServer.Start();
        using var channel = Channel(server, (await server.Join("ann")).Token);
        await channel.ConnectAsync();

        await server.Host.DisposeAsync().AsTask().WaitAsync(TimeSpan.FromSeconds(2));
    }

    static SocketIO Channel(TestServer server, string token) => new(new Uri(server.Host.Address), new SocketIOOptions
    {
        Transport = TransportProtocol.WebSocket,
        Reconnection = false,
        Query = new NameValueCollection { ["x-token"] = token },
    });

    static byte[] Cipher(TestServer server, byte[] body) => Rc4.Apply(Encoding.UTF8.GetBytes(server.Host.ApiSecret), body);
}
