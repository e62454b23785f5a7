using Google.Protobuf;

namespace Willowmend.Game.Tests.Sdk;

public sealed class TransportTests : ServerTest
{
    static APIManager Api => APIManager.Instance;

    [Fact]
    public void A_new_player_logs_in_sees_the_servers_time_and_is_known_in_the_next_run()
    {
        Assert.Equal(LoginStatus.LOGOUT, Account.loginStatus);
        Login();
        Assert.NotEqual(0ul, ZorvanSDK.Storage.Saved.Common.PlayerId);
        Await(() => Api.GetLastSyncServerTime() > 0, "the server's time");
        Assert.InRange((long)Api.GetServerTime() - DateTimeOffset.UtcNow.ToUnixTimeMilliseconds(), -60_000, 60_000);
        Assert.DoesNotContain(Account.Token!, Runtime.Preferences.GetText("token"));

        Account.Object.DestroyNow();
        Assert.True(Account.HasLogin);
    }

    [Fact]
    public void A_rejected_token_is_renewed_without_the_player()
    {
        Login();
        var old = Account.Token;
        Account.OnTokenExpire();
        Assert.Equal(LoginStatus.TOKEN_EXPIRED, Account.loginStatus);
        SListMail? mails = null;
        Api.Send<CListMail, SListMail>(new(), answer => mails = answer);
        Await(() => mails != null, "the mails");
        Assert.NotEqual(old, Account.Token);
    }

    [Fact]
    public void What_the_server_refuses_for_an_old_token_is_asked_again_with_the_next_one()
    {
        Login();
        var logins = 0;
        EventManager.Instance.Subscribe<LoginEvent>(_ => logins++);
        ServerClock.Skip(TimeSpan.FromDays(2));
        var answers = new List<string>();
        for (var i = 0; i < 5; i++)
            SendOne<CListMail, SListMail>(answers);
        Await(() => answers.Count == 5, "the answers");
        Assert.Equal((1, 5), (logins, answers.Count(static answer => answer == nameof(SListMail))));
    }

    [Fact]
    public void Fresh_tokens_that_are_refused_are_fetched_ever_more_slowly()
    {
        Login();
        var logins = 0;
        EventManager.Instance.Subscribe<LoginEvent>(_ => logins++);
        var hand = new Hand(Runtime);
        for (var frame = 0; frame < 1200; frame++)
        {
            if (Account.HasLogin)
                Account.OnTokenExpire();
            hand.WaitFrames();
        }
        // After 0, 0, 1, 3, 7 and 15 seconds of 20.
        Assert.InRange(logins, 2, 6);
    }

    [Fact]
    public async Task The_game_goes_on_without_the_server_and_catches_up_when_it_is_back()
    {
        Login();
        var address = Server.Address;
        await Server.DisposeAsync();
        ErrorCode? error = null;
        Api.Send<CListMail, SListMail>(new(), null, (code, _, _) => error = code);
        Await(() => error != null, "the error");
        Assert.Equal(ErrorCode.UnknownError, error);

        await using var again = await StartServer(address);
        SListMail? mails = null;
        Api.Send<CListMail, SListMail>(new(), answer => mails = answer);
        Await(() => mails != null, "the mails");
    }

    [Fact]
    public void Every_request_of_the_table_gets_one_answer_of_its_own_class()
    {
        Login();
        var answers = new Dictionary<string, List<string>>();
        var send = typeof(APIManager).GetMethod(nameof(APIManager.Send))!;
        var deletion = nameof(CDeleteAccount);
        foreach (var name in APIConfig.APIEntries.Keys.Where(name => name != deletion))
        {
            var heard = answers[name] = [];
            var request = typeof(CLogin).Assembly.GetType($"{typeof(CLogin).Namespace}.{name}")!;
            var response = typeof(CLogin).Assembly.GetType($"{typeof(CLogin).Namespace}.S{name[1..]}")!;
            GetType().GetMethod(nameof(SendOne), System.Reflection.BindingFlags.NonPublic | System.Reflection.BindingFlags.Static)!
                .MakeGenericMethod(request, response).Invoke(null, [heard]);
        }
        Await(() => answers.Values.All(heard => heard.Count > 0), "all answers");
        Frames(60);
        Assert.Equal(57, answers.Count);
        Assert.All(answers, entry => Assert.True(entry.Value.Count == 1, $"{entry.Key}: {string.Join(", ", entry.Value)}"));
        Assert.All(answers, entry => Assert.DoesNotContain("HttpError", entry.Value[0]));
        Complaints.Clear();
    }

    [Fact]
    public void A_short_answer_that_unpacks_to_far_too_much_is_refused()
    {
        var save = new byte[2 << 20];
        Assert.Equal(save, APIManager.gunzip(APIManager.gzip(save)));
        Assert.Throws<InvalidDataException>(static () => APIManager.gunzip(APIManager.gzip(new byte[64 << 20])));
    }

    [Fact]
    public void Mistakes_in_a_call_are_answered_at_once()
    {
        var errors = new List<ErrorCode>();
        Api.Send<CListMail, SLogin>(new(), null, (code, _, _) => errors.Add(code));
        Api.Send<CListProfiles, SListProfiles>(new(), null, (code, _, _) => errors.Add(code));
        Assert.Equal([ErrorCode.ParameterError, ErrorCode.ApiNotExistsError], errors);
        Api.Send<CListMail, SListMail>(new(), null, (code, _, _) => errors.Add(code));
        Assert.Equal(2, errors.Count);
        Runtime.Frame();
        Assert.Equal(ErrorCode.TokenExpireError, errors[2]);
        Complaints.Clear();
    }

    [Fact]
    public void The_servers_clock_goes_on_by_the_devices_and_stands_still_when_that_is_set_back()
    {
        var now = (ulong)Time.DeviceMilliseconds;
        Assert.Equal(now, Api.GetServerTime());
        Api.SaveServerTime(now + 500_000);
        Runtime.Clocks.DeviceShift = TimeSpan.FromSeconds(100);
        Assert.Equal(now + 600_000, Api.GetServerTime());
        Runtime.Clocks.DeviceShift = TimeSpan.FromHours(8);
        Assert.Equal(now + 500_000 + 8 * 3_600_000, Api.GetServerTime());
        Runtime.Clocks.DeviceShift = TimeSpan.FromSeconds(-1);
        Assert.Equal(now + 500_000, Api.GetServerTime());
    }

    [Fact]
    public void Whoever_comes_back_after_a_night_soon_has_the_servers_time_again()
    {
        Login();
        var night = TimeSpan.FromHours(8);
        var morning = Api.GetServerTime() + (ulong)night.TotalMilliseconds;
        Runtime.Clocks.DeviceShift = night;
        ServerClock.Skip(night);
        Frames(6 * 60);
        for (var tries = 0; tries < 1000 && Api.GetServerTime() < morning; tries++)
        {
            Thread.Sleep(10);
            Runtime.Frame(0.001);
        }
        Assert.InRange(Api.GetServerTime(), morning, morning + 60_000);

        foreach (var nonsense in new ulong[] { 0, 1, ulong.MaxValue })
            Api.SaveServerTime(nonsense);
        Assert.InRange(Api.GetServerTime(), morning, morning + 60_000);
    }

    [Fact]
    public void An_answer_from_before_a_sleep_does_not_set_the_servers_clock_back()
    {
        Login();
        var heard = new List<string>();
        SendOne<CHeartBeat, SHeartBeat>(heard);
        Thread.Sleep(300);
        var (night, before) = (TimeSpan.FromHours(8), Api.GetServerTime());
        Runtime.Clocks.Sleep(night);
        ServerClock.Skip(night);
        Await(() => heard.Count > 0, "the answer");
        Assert.InRange(Api.GetServerTime(), before + (ulong)night.TotalMilliseconds, before + (ulong)night.TotalMilliseconds + 60_000);
    }

    static void SendOne<TRequest, TResponse>(List<string> heard) where TRequest : IMessage, new() where TResponse : class, IMessage, new() =>
        Api.Send<TRequest, TResponse>(new(), answer => heard.Add(answer.GetType().Name), (code, text, _) => heard.Add($"{code}: {text}"));
}
