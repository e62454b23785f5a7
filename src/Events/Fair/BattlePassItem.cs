/// <summary>A level of the fair: its stone on the way, what everybody gets there, and what a ticket adds.</summary>
public class BattlePassItem : Component
{
    StorageBattlePassRewardConfig level = null!;
    Action<SceneObject, string> tell = null!;

    static BattlePassModel Model => BattlePassModel.Instance;

    /// <param name="showTip">Says beside a side of the level why there is nothing to take.</param>
    public void InitData(StorageBattlePassRewardConfig shown, Action<SceneObject, string> showTip)
    {
        (level, tell) = (shown, showTip);
        Part("LV/Text").Get<Label>()!.Text = $"{level.Id}";
        Fill(Part("Free"), level.NormalRewardIds, level.NormalRewardCounts, isNormal: true);
        Fill(Part("Vip"), level.PurchaseRewardIds, level.PurchaseRewardCounts, isNormal: false);
        UpdateUI();
    }

    /// <summary>Shows whether the level is reached and what can be taken now.</summary>
    public void UpdateUI()
    {
        var (isReached, isPurchase) = (level.UnlockScore <= Model.CurScoreRatio, Model.IsPurchase());
        Part("LV").Get<Image>()!.Sprite = Runtime.Current.Assets.Sprite(isReached ? "ShopAtlas/Stone_Gold" : "ShopAtlas/Stone");
        ShowState(Part("Free"), isReached, level.IsNormalGet);
        ShowState(Part("Vip"), isReached && isPurchase, level.IsPurchaseGet);
        Part("Vip/Lock").ActiveSelf = !isPurchase;
        Part("Vip/Shine").ActiveSelf = isPurchase && !level.IsPurchaseGet;
    }

    SceneObject Part(string path) => Object.NeededPart(path, nameof(BattlePassItem))!;

    void Fill(SceneObject side, IReadOnlyList<int> ids, IReadOnlyList<int> counts, bool isNormal)
    {
        var wares = side.Find("IconGroup")!;
        wares.ShowWares(ids, counts);
        // A third thing has room if all are smaller.
        wares.LocalScale = new(Math.Min(1, 2.4f / Math.Max(1, ids.Count)));
        side.Get<Button>()!.Clicked += () => ShowTips(side, isNormal);
        side.Find("Button")!.Get<Button>()!.Clicked += () =>
        {
            AudioManager.Instance.PlaySound(UISoundConst.Click);
            GuideSubSystem.Instance.FinishCurrent(GuideTargetType.Bp_Reward);
            if (Model.GetReward(level.Id, isNormal))
                UpdateUI();
        };
    }

    static void ShowState(SceneObject side, bool isOpen, bool isTaken)
    {
        side.Find("Finish")!.ActiveSelf = isTaken;
        side.Find("Button")!.ActiveSelf = isOpen && !isTaken;
    }

    void ShowTips(SceneObject side, bool isNormal)
    {
        if (!isNormal && !Model.IsPurchase())
            tell(side, "UI_fair_tip_ticket");
        else if (isNormal ? level.IsNormalGet : level.IsPurchaseGet)
            tell(side, "UI_fair_tip_taken");
        else if (level.UnlockScore > Model.CurScoreRatio)
            tell(side, "UI_fair_tip_later");
        else
            side.Find("Button")!.Get<Button>()!.Click();
    }
}
