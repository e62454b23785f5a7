/// <summary>Sells the ticket that opens the right side of the way.</summary>
public class UIPopupBattlePassBuyController : BattlePassStall, ISampled
{
    /// <summary>Takes where the player came from: nothing from the fair, 2 from the shop.</summary>
    protected override void OnOpenWindow(params object?[] objs)
    {
        if (BattlePassModel.Instance.storageBattlePass is not { } season)
            return;
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventBpBuyBuy, $"{season.PurchasePopCount++}");
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventBpBuyPop, $"{objs.ElementAtOrDefault(0) ?? 1}");
    }

    public static void OpenSample()
    {
        SeasonSample.Begin();
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupBattlePassBuy);
    }
}
