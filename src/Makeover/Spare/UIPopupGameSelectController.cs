/// <summary>Shows one level of the tidying game and what it brings, and begins it.</summary>
public class UIPopupGameSelectController : UIWindowController, ISampled
{
    const string Content = "Root/Content/";

    /// <summary>Takes the level.</summary>
    protected override void OnOpenWindow(params object?[] objs)
    {
        // Without a level as the first argument the window stays unfilled and neither button gets
        // its handler.
        if (objs is not [TableMoLevel level, ..])
            return;
        GetItem<LocalizeText>("Root/Title/Text").SetTerm($"ui_asmr_name_{level.id}");
        GetItem<Image>(Content + "LevelIcon").Sprite = ResourcesManager.Instance.GetSpriteVariant("MakeOverAtlas", level.icon);
        GetItem(Content + "Number")!.ShowRows(ResData.ListOf(level.rewardID, level.rewardCnt), static (place, reward) =>
        {
            place.Find("Icon")!.Get<Image>()!.Sprite = UserData.GetResourceIcon(reward.id, UserData.ResourceSubType.Big);
            place.GetBelow<Label>()!.Text = Utils.FormatCount(reward.count);
        });
        BindClick(Content + "ButtonGroup/BtnSkip", _ => AnimCloseWindow());
        BindClick(Content + "ButtonGroup/BtnPlay", _ =>
        {
            // Both buttons close the window; only this one starts a level first, namely the row
            // that the handler captured when the window opened.
            MakeoverModel.Play(level);
            AnimCloseWindow();
        });
    }

    /// <summary>
    /// Takes the second row of the list, because the index counts from zero, so the table has to
    /// hold at least two levels.
    /// </summary>
    public static void OpenSample() => UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupGameSelect, MakeoverConfigManager.Instance.levelList[1]);
}
