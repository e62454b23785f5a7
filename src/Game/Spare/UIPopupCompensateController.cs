/// <summary>Makes up for something that went wrong with one or two gifts.</summary>
public class UIPopupCompensateController : UIWindowController
{
    const string GiftsKey = "compensate_item";

    readonly List<(RewardData Cell, ResData Gift)> gifts = [];

    protected override void PrivateAwake()
    {
        SceneObject[] cells = [GetItem("Root/RewardGroup/Reward1")!, GetItem("Root/RewardGroup/Reward2")!];
        // Both start hidden, so a cell without a valid gift never shows.
        foreach (var cell in cells)
            cell.ActiveSelf = false;
        var entries = GlobalConfigManager.Instance.GetGlobal_Config_Number_Value(GiftsKey).Split(';');
        // Entry and cell share an index: of three entries the third is ignored, and if the first
        // has no comma or its id is 0, the second gift still stands in the second cell.
        for (var i = 0; i < Math.Min(entries.Length, cells.Length); i++)
            if (entries[i].Contains(',') && ResData.Parse(entries[i]) is { id: not 0 } gift)
                Show(RewardData.Of(cells[i]), gift);
        BindEvent("Root/ButtonClaim", action: _ => Claim());
    }

    void Show(RewardData cell, ResData gift)
    {
        gifts.Add((cell, gift));
        cell.SetActive(true);
        cell.UpdateReward(gift);
    }

    void Claim()
    {
        // The list holds just the gifts that were shown, so nothing skipped above is given.
        foreach (var (_, gift) in gifts)
            UserData.Instance.AddRes(gift, default);
        CloseWindowWithinUIMgr(destroy: true);
    }
}
