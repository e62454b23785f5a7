namespace Willowmend.Game.Tests.Sdk;

public sealed class PushTests : ServerTest
{
    static APIManager Api => APIManager.Instance;

    [Fact]
    public void The_server_reaches_the_player_through_the_open_channel()
    {
        ConfigurationController.Instance.Socket_IO_Enabled = true;
        var heard = new List<ulong>();
        Api.OnPush<SHeartBeat>(push => heard.Add(push.Timestamp));
        Login();
        Api.InitWebsocket();
        Await(() => Api.WebsocketConnted, "the channel");

        var player = Saved.Common.PlayerId;
        // The client knows of the open channel a moment before the server does.
        Await(() => Server.PushAsync(player, new SHeartBeat { Timestamp = 7 }).Result == 1, "the server to know the channel");
        Await(() => heard.Count > 0, "the push");
        Assert.Equal([7UL], heard);

        Api.CloseWebsocket();
        Await(() => !Api.WebsocketConnted, "its end");
        Await(() => Api.WebsocketConnted, "the channel that opens again");
    }
}
