/// <summary>What all events that run for a while stand on. Each has a folder and a feature of its own.</summary>
public sealed class ActivitiesFeature : Feature
{
    public override void Welcome() => ActivityManager.Instance.RequestActivityInfosFromServer();

    public override void ComeHome(bool isFirst)
    {
        if (!isFirst)
            ActivityManager.Instance.RequestActivityInfosFromServer();
    }

    public override void Forget() => ActivityManager.Instance.Forget();
}
