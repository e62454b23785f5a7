/// <summary>Biscuit on the table over the board. What full stages bring flies from here into the reward box.</summary>
public class MergeDogHope : MergeStageTile
{
    const string SniffSound = "sfx_event_sniff";
    const int MostRewards = 2, Few = 5;
    const float FlySeconds = 1, BetweenFew = 0.3f, BetweenMany = 0.1f;

    static DogHopModel Model => DogHopModel.Instance;

    protected override IStageEvent Event => Model;
    protected override string LeftTime => Model.GetActivityLeftTimeString();

    public override void InitUI()
    {
        base.InitUI();
        if (Shown is { } stage)
            Part("RewardGroup").ShowRows([.. stage.RewardId.Take(MostRewards)], static (cell, reward) => cell.Get<Image>()!.Sprite = UserData.GetResourceIcon(reward));
    }

    /// <summary>Shows his way to who is at the board already.</summary>
    public static void ShowWay() => UIManager.Instance.OpenHomeWindow<UIDogMainController>(UINameConst.UIDogMain)?.SetStartButtonStatus(false);

    protected override void Open() => ShowWay();

    protected override void ShowValue(int done, int all) => Part<Label>("Text").Text = $"{Math.Max(0, done)}/{all}";

    protected override void OnCounted(int wereFull, int areFull, Action? callBack)
    {
        var rewards = Model.Stumps.Take(areFull).Skip(wereFull).SelectMany(static stump => ResData.ListOf(stump.RewardId, stump.RewardNum))
            .GroupBy(static reward => reward.id, static reward => reward.count).ToList();
        var cells = Part("RewardGroup").Children;
        for (var i = 0; i < rewards.Count; i++)
        {
            var (id, count) = (rewards[i].Key, rewards[i].Sum());
            FlyGameObjectManager.Instance.FlyCurrency(id, count, cells[i % cells.Count].Position, FlySeconds, showEffect: false,
                count < Few ? BetweenFew : BetweenMany, i == rewards.Count - 1 ? Finish : null);
        }
        if (rewards.Count == 0)
            Finish();
        else
            AudioManager.Instance.PlaySound(SniffSound, loop: false);

        void Finish()
        {
            // All of it flies to the reward box, and the bar hears nothing of that.
            EventDispatcher.Instance.DispatchEvent(new WalletChanged());
            Model.CheckActivitySuccess();
            if (this.Exists())
                InitUI();
            callBack?.Invoke();
        }
    }
}
