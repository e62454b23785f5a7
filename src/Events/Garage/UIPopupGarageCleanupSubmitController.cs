/// <summary>Shows what a thing brings before the player gives it away.</summary>
public class UIPopupGarageCleanupSubmitController : EventWindow, ISampled
{
    const int InFirstRow = 3;

    static GarageCleanupModel Model => GarageCleanupModel.Instance;

    protected override void OnOpenWindow(params object?[] objs)
    {
        if (objs is not [int index, ..])
            return;
        var thing = Model.GetBoard().Items[index].Id;
        GetItem<Image>("Root/Item/Icon").Sprite = UserData.GetResourceIcon(thing);
        BindEvent("Root/Item/TipsBtn", action: _ => WareCell.Explain(thing));
        BindEvent("Root/Button", action: _ => AnimCloseWindow(() => Model.TurnIn(index)));
        var rewards = ResData.AddUp(Model.GetTurnInReward(index));
        GetItem("Root/RewardGroup/1-3")!.ShowRows([.. rewards.Take(InFirstRow)], Show);
        GetItem("Root/RewardGroup/4-6")!.ActiveSelf = rewards.Count > InFirstRow;
        GetItem("Root/RewardGroup/4-6")!.ShowRows([.. rewards.Skip(InFirstRow)], Show);
    }

    public static void OpenSample()
    {
        GarageSample.Begin();
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupGarageCleanupSubmit, GarageSample.Missing);
    }
}
