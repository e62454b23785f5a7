namespace TMatch;

public sealed class UitMatchTimeOutViewParam : ReviveParam;

/// <summary>The sun is down: more time for coins.</summary>
[AssetAddress("TMatch/Prefabs/UISettlementTimeout")]
public sealed class UITMatchTimeOutController : ReviveWindow
{
    const string Offer = "InsideGroup";

    protected override int ReviveType => 1;
    protected override ItemChangeReason Reason => ItemChangeReason.TimeReliveTm;
    protected override string[] Offers => [Offer];
    protected override string Loss => "InsideGroup1";

    protected override void ShowReward(Revive row)
    {
        Show(Offer);
        for (var i = 0; i < row.rewardID.Length; i++)
        {
            var isTime = TypeOf(row.rewardID[i]) == ItemType.TMClock;
            var item = Part($"{Offer}/PropGroup/{(isTime ? "Item1" : "Item2")}");
            item.ActiveSelf = true;
            GetItem<Label>("Text", item).Text = isTime ? $"+{StrengthOf(row, i)}{TimeUtils.Unit("s")}" : Utils.FormatCount(StrengthOf(row, i));
        }
        Part(Offer + "/+Text").ActiveSelf = row.rewardID.Length > 1;
    }
}
