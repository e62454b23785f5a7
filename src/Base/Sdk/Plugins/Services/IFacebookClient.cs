namespace Prexel;

/// <summary>Proves who somebody is, for as long as it is good.</summary>
public sealed record AccessToken(string Text, string UserId, IReadOnlyList<string> Permissions, DateTimeOffset Expires);

/// <summary>How a sign-in or a question ended; the error is empty when it did well.</summary>
public sealed record FacebookAnswer(bool IsCancelled = false, string Error = "", string Name = "", string Email = "");

/// <summary>What the service says to a question about friends: an error, or the answer as it came.</summary>
public sealed record GraphAnswer(string Text = "", string Error = "");

/// <summary>A service by which players sign in, and that knows their friends.</summary>
public interface IFacebookClient
{
    bool IsInitialized { get; }
    AccessToken? Token { get; }

    /// <param name="done">Called once, also when it has failed.</param>
    /// <param name="showsGame">Called with false when a view of the service hides the game, whose time then stands still, and with true when that has gone.</param>
    void Initialize(Action done, Action<bool> showsGame);

    /// <summary>Asks the player, then calls back once, whatever the answer.</summary>
    void Login(IReadOnlyList<string> permissions, Action<FacebookAnswer> done);
    void Logout();
    void AskAboutMe(Action<FacebookAnswer> done);
    void LogAppEvent(string name, double? value, IReadOnlyDictionary<string, object>? parameters);

    /// <summary>Whether the service itself still takes the token.</summary>
    bool IsTokenActive { get; }

    /// <summary>Whether the player has to allow once more that his friends are read.</summary>
    bool IsDataAccessExpired { get; }

    /// <summary>Asks him to, then calls back, whatever he said.</summary>
    void ReauthorizeDataAccess(Action done);

    /// <summary>Asks about people and their friends. The answer may come on any thread.</summary>
    void Graph(HttpMethod method, string path, IReadOnlyDictionary<string, string>? form, Action<GraphAnswer> done);

    /// <summary>Lets the player choose friends who get his message.</summary>
    void AppRequest(string message, Action<GraphAnswer> done);
    void ShareLink(Uri link, string title, string description, Uri? picture);
}

/// <summary>
/// A sign-in played by the game's own test server: whoever signs in on this device is always the same person, and another one
/// on another device, unless <see cref="Person"/> says who it is.
/// </summary>
public sealed class TestFacebook : IFacebookClient
{
    const string PersonKey = "TestFacebookPerson";

    static readonly TimeSpan goodFor = TimeSpan.FromDays(60);

    /// <summary>The name under which the player signs in.</summary>
    public static string Person
    {
        get => Runtime.Current.Preferences.GetText(PersonKey, Runtime.Current.Device.Id);
        set => Runtime.Current.Preferences.Set(PersonKey, value);
    }

    AccessToken? token;

    public bool IsInitialized { get; private set; }

    /// <summary>Proves nothing once somebody else is there.</summary>
    public AccessToken? Token => token?.UserId == PersonId ? token : null;

    static string PersonId => new([.. Person.Where(char.IsLetterOrDigit)]);

    public void Initialize(Action done, Action<bool> showsGame)
    {
        IsInitialized = true;
        done();
    }

    public void Login(IReadOnlyList<string> permissions, Action<FacebookAnswer> done)
    {
        var id = PersonId;
        if (id == "")
        {
            done(new(Error: "Nobody is there to sign in."));
            return;
        }
        token = new($"test:{id}:{id}", id, permissions, Time.DeviceNow + goodFor);
        done(new());
    }

    public void Logout() => token = null;

    public void AskAboutMe(Action<FacebookAnswer> done) => done(Token == null ? new(Error: "Nobody is signed in.") : new(Name: Token.UserId));

    public void LogAppEvent(string name, double? value, IReadOnlyDictionary<string, object>? parameters) => Log.Debug($"App event {name}");

    // Nobody here has friends.
    public bool IsTokenActive => false;
    public bool IsDataAccessExpired => false;
    public void ReauthorizeDataAccess(Action done) => done();
    public void Graph(HttpMethod method, string path, IReadOnlyDictionary<string, string>? form, Action<GraphAnswer> done) => done(Alone);
    public void AppRequest(string message, Action<GraphAnswer> done) => done(Alone);
    public void ShareLink(Uri link, string title, string description, Uri? picture) { }

    static GraphAnswer Alone => new(Error: "The test sign-in knows no friends.");
}
