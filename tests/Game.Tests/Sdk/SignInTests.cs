using Prexel.PluginStructs;

namespace Willowmend.Game.Tests.Sdk;

/// <summary>Outside accounts, and what they know of the player's friends.</summary>
public sealed class SignInTests : ServerTest
{
    readonly FakeFacebook facebook = new();

    public override async Task InitializeAsync()
    {
        await base.InitializeAsync();
        OutsideServices.Instance.Facebook = facebook;
        Settings(Server.Address, ("Settings/PluginsConfig", """{ "m_Map": { "FaceBook": {} } }"""));
        SDK.GetInstance().Initialize(false);
        // No advertisements are set up here.
        Complaints.Clear();
    }

    [Fact]
    public void A_request_that_another_takes_the_place_of_was_cancelled_and_each_answer_finds_its_own()
    {
        var heard = new List<string>();
        facebook.Holds = true;
        FacebookManager.Instance.Login((_, _, error) => heard.Add($"first {error.err}"));
        FacebookManager.Instance.Login((_, _, error) =>
        {
            heard.Add($"second {error.err}");
            FacebookManager.Instance.ReauthFacebookToken((_, _, again) => heard.Add($"renewed {again.err}"));
        });
        FacebookManager.Instance.LogOut((_, _, error) => heard.Add($"out {error.err}"));
        for (var i = 0; i < 3; i++)
            facebook.Answer();

        Assert.Equal([$"first {Constants.kErrorUserCanceled}", "out 0", "second 0", "renewed 0"], heard);
    }

    [Fact]
    public void Apple_ties_and_unties_a_player_like_any_other_account()
    {
        Login();
        Assert.Equal((false, false), (Ends(Account.BindApple), Ends(Account.LogoutWithApple)));

        OutsideServices.Instance.Apple = new FakeApple();
        Assert.True(Ends(Account.BindApple));
        Assert.Equal(("ann", true), (Saved.Common.AppleAccountId, Account.HasBindApple()));
        var player = Saved.Common.PlayerId;
        Account.Clear();
        Login();
        Assert.Equal(player, Saved.Common.PlayerId);

        Assert.True(Ends(Account.LogoutWithApple));
        Assert.Equal(("", false), (Saved.Common.AppleAccountId, Account.HasBindApple()));
    }

    /// <summary>The first letter says what the service thinks of the token: it is dead, its permission is old and renewed or refused, or all is well.</summary>
    [Theory]
    [InlineData("dead", "", "", "Comfirm")]
    [InlineData("refused", "", "", "Pop Failure")]
    [InlineData("renewed", """{"data":[]}""", "", "Pop Success")]
    [InlineData("fine", """{"DATA":[{"id":"1","name":"Bo","picture":{"data":{"height":50,"width":40,"is_silhouette":false,"url":"http://p"}}},{"id":"2","name":"Cy"}]}""", "Bo http://p 40 50 False, Cy  0 0 True", "")]
    [InlineData("fine", """{"error":{"type":"OAuthException","code":190,"error_subcode":460}}""", "", "Comfirm")]
    [InlineData("fine", """{"error":{"type":"OAuthException","code":190}}""", "", "")]
    [InlineData("fine", "torn", "", "")]
    public void Whoever_asks_for_friends_hears_once(string token, string answer, string expected, string told)
    {
        Saved.Common.FacebookId = "ann";
        (facebook.State, facebook.Friends) = (token, answer);
        var events = new List<string>();
        EventManager.Instance.Subscribe<ReauthFacebookAccessTokenComfirmEvent>(_ => events.Add("Comfirm"));
        EventManager.Instance.Subscribe<ReauthFacebookDataAccessPopEvent>(_ => events.Add("Pop"));
        EventManager.Instance.Subscribe<ReauthFacebookDataAccessSuccessEvent>(_ => events.Add("Success"));
        EventManager.Instance.Subscribe<ReauthFacebookDataAccessFailureEvent>(_ => events.Add("Failure"));
        var answers = new List<string>();

        FacebookManager.Instance.GetFBFriendInGame(friends => answers.Add(string.Join(", ",
            friends.Select(one => $"{one.Name} {one.AvatarUrl} {one.AvatarWidth} {one.AvatarHeight} {one.Is_sihouette}"))));
        Assert.Empty(answers);
        Frames(3);

        Assert.Equal([expected], answers);
        Assert.Equal(told, string.Join(' ', events));
        Complaints.Clear();
    }

    [Fact]
    public void The_server_gets_the_token_for_messages_until_it_takes_it()
    {
        const string Path = "/api/account/bind_firebase";
        using var road = new LossyRoad(Server.Address, request => request.Path == Path);
        road.Losses.Enqueue(Loss.Before);
        ConfigurationController.Instance.UseServer(road.Address, "");
        APIManager.Instance.init();
        var analytics = new FakeAnalytics();
        OutsideServices.Instance.Analytics = analytics;
        new SceneObject("service").Add<CrashlyticsInit>();

        analytics.Token!("push");
        Frames(5);
        Assert.Equal(("push", false), (Saved.Common.FirebaseInstanceId, road.Asked.ContainsKey(Path)));
        Login();
        Await(() => road.Asked.GetValueOrDefault(Path) == 2, "the second try");
        Frames(1500);
        Assert.Equal((2, $"{Saved.Common.PlayerId}"), (road.Asked[Path], analytics.User));
    }

    bool Ends(Action<Action<bool>?> work)
    {
        bool? result = null;
        work(success => result = success);
        Await(() => result != null, "the answer");
        return result!.Value;
    }

    bool Ends(Action<Action<bool>?, Action?> work) => Ends(callback => work(callback, null));

    internal sealed class FakeFacebook : IFacebookClient
    {
        readonly Queue<Action> held = new();

        public string State = "fine", Friends = "";

        /// <summary>Lets the player think until <see cref="Answer"/>.</summary>
        public bool Holds;

        public bool IsInitialized => true;
        public AccessToken? Token { get; private set; }
        public bool IsTokenActive => State != "dead";
        public bool IsDataAccessExpired => State is "refused" or "renewed";

        /// <summary>Hides the game and shows it again.</summary>
        public Action<bool>? ShowsGame { get; private set; }

        public void Initialize(Action done, Action<bool> showsGame)
        {
            ShowsGame = showsGame;
            done();
        }

        public void Answer() => held.Dequeue()();

        public void Login(IReadOnlyList<string> permissions, Action<FacebookAnswer> done)
        {
            held.Enqueue(() =>
            {
                Token = new("test:ann", "ann", permissions, Time.DeviceNow.AddDays(1));
                done(new());
            });
            if (!Holds)
                Answer();
        }

        public void Logout() => Token = null;
        public void AskAboutMe(Action<FacebookAnswer> done) => done(new());
        public void LogAppEvent(string name, double? value, IReadOnlyDictionary<string, object>? parameters) { }

        public void ReauthorizeDataAccess(Action done)
        {
            if (State == "renewed")
                State = "fine";
            done();
        }

        public void Graph(HttpMethod method, string path, IReadOnlyDictionary<string, string>? form, Action<GraphAnswer> done) =>
            done(Friends.Contains("error") ? new(Friends, "400") : new(Friends));

        public void AppRequest(string message, Action<GraphAnswer> done) { }
        public void ShareLink(Uri link, string title, string description, Uri? picture) { }
    }

    sealed class FakeApple : IUserLogin
    {
        UserInfo? user;

        public override UserInfo? GetUserInfo() => user;
        public override bool CheckLoggedIn() => user != null;

        public override void Login(int[] allPermission)
        {
            user = new() { appleIdentityToken = "test:ann", appleAuthorizationCode = "code" };
            SDK.GetInstance().AppleLoginDispatcher.ProcessLoginOver(Constants.Apple, user, new());
        }

        public override void Logout()
        {
            user = null;
            SDK.GetInstance().AppleLoginDispatcher.ProcessLogoutOver(Constants.Apple, null, new());
        }

        public override int GetUserLoginStatus() => 0;
        public override void ReauthToken(int[] allPermission) { }
        public override void RefreshUserInfo() { }
        public override void ChangePermission(int[] allPermission) { }
        public override void LogAdEvent(AD_Type ad_Type, AD_Event_Type event_Type) { }
        public override void LogPurchaseEvent(decimal price, string currency, string productID) { }
    }

    sealed class FakeAnalytics : IAnalyticsClient
    {
        public Action<string>? Token;
        public string User = "";

        public Task<bool> Start() => Task.FromResult(true);
        public void Listen(Action<string> tokenCame, Action<Uri> linkCame) => Token = tokenCame;
        public void SetUserId(string id) => User = id;
        public void LogEvent(string name, params ReadOnlySpan<(string Name, object Value)> parameters) { }
        public void LogException(Exception exception) { }
    }
}
