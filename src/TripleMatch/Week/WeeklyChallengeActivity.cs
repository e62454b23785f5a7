using Quelmar.Config.WeeklyChallenge;

/// <summary>The server's announcement of the bottle post, with its weeks.</summary>
public sealed class WeeklyChallengeModel : ActivityEntityBase<WeeklyChallengeModel>, IActivity
{
    public string Guid => WeeklyChallengeConfigManager.Instance.Type;

    public override void InitFromServerData(ResActivity activity)
    {
        WeeklyChallengeConfigManager.Instance.InitConfig(activity.Config);
        base.InitFromServerData(activity);
        TMatch.WeeklyChallengeController.Instance.Look();
    }
}
