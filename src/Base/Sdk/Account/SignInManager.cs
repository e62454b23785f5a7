using Prexel.PluginStructs;

namespace ZorvanSDK.Account;

/// <summary>Lets the player sign in with an outside account, and out again. Who asks for something hears once how it went.</summary>
public abstract class SignInManager<T> : Manager<T> where T : SignInManager<T>, new()
{
    readonly Question login = new(), logout = new(), reauthorisation = new();

    /// <summary>Null where the device knows no such account.</summary>
    protected abstract IUserLogin? Service { get; }
    protected abstract UserLoginDispatcher Reports { get; }
    protected virtual int[] Permissions => [];

    public bool IsLoggedIn => Service?.CheckLoggedIn() == true;

    /// <summary>Who is signed in. If nobody is, the player is asked to, and there is no answer yet.</summary>
    public UserInfo? GetUserInfo() => Login() ?? Service?.GetUserInfo();

    /// <summary>Asks the player to sign in. Somebody who is signed in comes back at once, and the callback is not needed.</summary>
    public UserInfo? Login(UserLoginCallback? callback = null)
    {
        if (IsLoggedIn)
            return Service!.GetUserInfo();
        Ask(login, callback, service => service.Login(Permissions));
        return null;
    }

    public void LogOut(UserLoginCallback? callback = null) => Ask(logout, callback, service => service.Logout());

    /// <summary>Finds out who the player is.</summary>
    /// <param name="found">Gets null if that fails.</param>
    /// <param name="cancelled">Runs instead when the player changes his mind; without it that counts as a failure.</param>
    public void SignIn(Action<UserInfo?> found, Action? cancelled = null)
    {
        if (Login(Answer) is { } known)
            found(IsProven(known) ? known : null);

        void Answer(string service, UserInfo? user, SDKError error)
        {
            if (error.err == Constants.kErrorUserCanceled && cancelled != null)
                cancelled();
            else
                found(error.err == Constants.kErrorSuccess && user != null && IsProven(user) ? user : null);
        }
    }

    /// <summary>Whether the server can check by this who it is.</summary>
    protected abstract bool IsProven(UserInfo user);

    protected void Reauthorise(UserLoginCallback? callback) => Ask(reauthorisation, callback, service => service.ReauthToken(Permissions));

    protected override void InitImmediately()
    {
        Reports.onLoginOver += login.Answer;
        Reports.onLogoutOver += logout.Answer;
        Reports.onReauthAccessTokenOver += reauthorisation.Answer;
    }

    void Ask(Question question, UserLoginCallback? callback, Action<IUserLogin> ask)
    {
        if (callback != null)
            question.AskedBy(callback);
        if (Service is { } service)
            ask(service);
        else
            question.Answer("", null, new(Constants.kErrorNotInitialize, 0, "the service was not started"));
    }

    /// <summary>One kind of request, and who waits for its answer.</summary>
    sealed class Question
    {
        UserLoginCallback? waiting;

        /// <summary>Whoever waited before hears that he was cancelled.</summary>
        public void AskedBy(UserLoginCallback callback)
        {
            var before = waiting;
            waiting = callback;
            before?.Invoke("", null, new(Constants.kErrorUserCanceled, 0, "another request took its place"));
        }

        /// <summary>Whoever hears the answer may ask again at once.</summary>
        public void Answer(string service, UserInfo? user, SDKError error)
        {
            var callback = waiting;
            waiting = null;
            callback?.Invoke(service, user, error);
        }
    }
}
