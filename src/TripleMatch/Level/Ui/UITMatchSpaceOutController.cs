namespace TMatch;

public sealed class UitMatchSpaceOutViewParam : ReviveParam;

/// <summary>The bench is full: the broom for coins.</summary>
[AssetAddress("TMatch/Prefabs/UISettlementInsufficientSpace")]
public sealed class UITMatchSpaceOutController : ReviveWindow
{
    const string Offer = "InsideGroup", Two = "InsideGroup1";

    protected override int ReviveType => 2;
    protected override ItemChangeReason Reason => ItemChangeReason.SpaceReliveTm;
    protected override string[] Offers => [Offer, Two];
    protected override string Loss => "InsideGroup2";

    protected override void ShowReward(Revive row)
    {
        var shown = row.rewardID.Length == 2 ? Two : Offer;
        Show(shown);
        ShowBench(Part(shown + "/Bench"));
        for (var i = 0; i < row.rewardID.Length; i++)
            if (shown == Two && TypeOf(row.rewardID[i]) == ItemType.TMLighting)
                GetItem<Label>("Text", Part(Two + "/PropGroup/Item2")).Text = Utils.FormatCount(StrengthOf(row, i));
    }

    /// <summary>Shows what the bench is full of.</summary>
    static void ShowBench(SceneObject bench)
    {
        var things = TMatchCollectorSystem.Instance.CollectItems;
        for (var i = 0; i < things.Count; i++)
            if (bench.Find($"Thing{i + 1}")?.Get<Image>() is { } picture)
            {
                picture.Object.ActiveSelf = things[i] != null;
                picture.Sprite = things[i]?.Picture;
            }
    }
}
