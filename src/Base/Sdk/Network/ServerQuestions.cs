using Google.Protobuf;

namespace ZorvanSDK.Network.API;

/// <summary>What the game wants to know of the server once a start. It is asked again and again until it answers.</summary>
public sealed class ServerQuestions : Manager<ServerQuestions>
{
    const float BetweenTries = 30;

    /// <summary>Stands before the name of a setting, beside what the server last said of it.</summary>
    const string Kept = "ServerSetting_";

    /// <summary>Asks until there is an answer. The same question takes the place of an open one.</summary>
    public void Ask<TQuestion, TAnswer>(TQuestion question, Action<TAnswer> take) where TQuestion : IMessage where TAnswer : class, IMessage, new()
    {
        var name = $"{typeof(TQuestion).Name} {question}";
        Repeat(name, BetweenTries, BetweenTries, Send);
        Send();

        void Send() => APIManager.Instance.Send<TQuestion, TAnswer>(question, answer =>
        {
            CancelRepeat(name);
            take(answer);
        });
    }

    /// <summary>Hands over the text of one of the server's settings. Until it answers, what it said at an earlier start counts.</summary>
    public void Ask(string setting, Action<string> take)
    {
        var preferences = Runtime.Current.Preferences;
        if (preferences.GetText(Kept + setting) is not "" and var last)
            take(last);
        Ask<CGetConfig, SGetConfig>(new() { Route = setting }, answer =>
        {
            var text = answer.Config?.Json ?? "";
            preferences.Set(Kept + setting, text);
            take(text);
        });
    }
}
