/// <summary>Asks for newer configurations while the game runs, first after a minute and then ever less often.</summary>
public class AdRemoteConfigLogic : Manager<AdRemoteConfigLogic>
{
    const int FirstWait = 60;
    const int LongestWait = 5;

    int wait;
    double asked;

    /// <summary>Begins anew with the shortest wait.</summary>
    public void Init()
    {
        (wait, asked) = (1, Time.RealSeconds);
        Repeat(nameof(InvokeFunction), FirstWait, FirstWait + 1, InvokeFunction);
    }

    void InvokeFunction()
    {
        if (Time.RealSeconds - asked < FirstWait * wait)
            return;
        (wait, asked) = (Math.Min(wait + 1, LongestWait), Time.RealSeconds);
        ConfigHubManager.Instance.UpdateRemoteConfig(false);
    }
}
