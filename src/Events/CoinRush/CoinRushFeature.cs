/// <summary>The clock that counts coins.</summary>
public sealed class CoinRushFeature : Feature
{
    static CoinRushModel Clock => CoinRushModel.Instance;

    public override IEnumerable<Action> Loads => [Register];

    public override void Listen(EventDispatcher events) => events.AddEventListener<CoinsAdded>(Clock.OnCollectCoin);

    public override void Forget() => UICoinRushTaskCompletedController.Forget();

    static void Register()
    {
        ActivityManager.Instance.Register(Clock);
        TableEntries.Instance.Add("Prefabs/Merge/MergeCoinRush", static () => Clock.IsOpened());
    }
}
