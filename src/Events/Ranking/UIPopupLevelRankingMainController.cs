/// <summary>The end of a race. The player has his prize as soon as he sees it.</summary>
public class UIPopupLevelRankingMainController : RaceWindow, IPopsUp, ISampled
{
    List<ResData> won = [];

    public static bool CanShowUI() => Model.ShowEnd();

    /// <summary>However the player leaves, he sees what he has won.</summary>
    public override void ClickUIMask()
    {
        if (!canClickMask)
            return;
        canClickMask = false;
        if (won.Count > 0)
            CommonRewardManager.Instance.PopCommonReward(won, CurrencyGroupManager.Instance.currencyController, autoAddRes: false, animEndCall: Close);
        else
            Close();
    }

    protected override void PrivateAwake() => BindEvent("Root/MainGroup/PlayButton", action: _ => OnBack());

    /// <summary>Takes the <see cref="StorageDailyRank"/> that is over.</summary>
    protected override void OnOpenWindow(params object?[] objs)
    {
        if (objs is not [StorageDailyRank race])
            return;
        won = DailyRankModel.GetPrize(race);
        var place = Model.Settle(race);
        ShowRace(race);
        GetItem<Label>("Root/MainGroup/TimeGroup/TimeText").Text = "00:00";
        GetItem<Label>("Root/MainGroup/ShowGroup/RankGroup/Num/Text").Text = $"{place}";
        GetItem<LocalizeText>("Root/MainGroup/PlayButton/ButtonText").SetTerm(won.Count > 0 ? "UI_button_claim_text" : "UI_button_continue");
    }

    /// <summary>The window may have gone while the prizes flew.</summary>
    void Close()
    {
        if (this.Exists())
            AnimCloseWindow();
    }

    public static void OpenSample()
    {
        RaceSample.Begin();
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupLevelRankingMain, Model.Record);
    }
}
