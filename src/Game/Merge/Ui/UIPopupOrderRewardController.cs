/// <summary>What an order pays.</summary>
public class UIPopupOrderRewardController : UIWindowController, ISampled
{
    /// <summary>Animals come alone.</summary>
    static readonly int[] uncounted = [(int)UserData.ResourceId.Seal, (int)UserData.ResourceId.Dolphin];

    protected override void PrivateAwake()
    {
        BindClick("Root/ContentGroup/Button", _ => AnimCloseWindow());
        GetItem("Root/ContentGroup/RewardGroup/Item")!.ActiveSelf = false;
    }

    /// <summary>Takes the order.</summary>
    protected override void OnOpenWindow(params object?[] objs)
    {
        if (objs is not [StorageTaskItem order, ..])
            return;
        var template = GetItem("Root/ContentGroup/RewardGroup/Item")!;
        for (var i = 0; i < order.RewardTypes.Count; i++)
        {
            var id = order.RewardTypes[i];
            var cell = template.Copy(template.Parent);
            cell.ActiveSelf = true;
            GetItem<Image>("Icon", cell).Sprite = UserData.GetResourceIcon(id, UserData.ResourceSubType.Big);
            GetItem<LocalizeText>("Num", cell).SetText(uncounted.Contains(id) ? "" : Utils.FormatCount(order.RewardNums[i]));
            var tips = GetItem<Button>("TipsBtn", cell);
            tips.Object.ActiveSelf = !UserData.Instance.IsResource(id);
            tips.Clicked += () => MergeInfoView.Instance.OpenMergeInfo(id);
        }
    }

    public static void OpenSample() => UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupOrderReward, new StorageTaskItem { RewardTypes = { 102, 50001 }, RewardNums = { 50, 1 } });
}
