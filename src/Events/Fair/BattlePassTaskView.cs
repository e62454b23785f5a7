/// <summary>A task of the season on its card: what to do, how far it is, and the points that it brings.</summary>
public static class BattlePassTaskView
{
    /// <param name="isLocked">Its turn comes after the tasks of the day.</param>
    public static void Show(SceneObject card, StorageBattlePassTaskInfo task, bool isLocked = false)
    {
        // The server may have taken back a task that the player still has.
        if (BattlePassConfigManager.Instance.GetTaskConfig(task.Id) is not { } row)
        {
            card.ActiveSelf = false;
            return;
        }
        var texts = LocalizationManager.Instance;
        var done = Math.Min(task.TotalNum, row.number);
        card.Find("Icon")!.Get<Image>()!.Sprite = IconOf(row);
        card.Find("Points/Num")!.Get<Label>()!.Text = $"{row.reward}";
        card.Find("Text")!.Get<Label>()!.Text = isLocked ? texts.GetLocalizedString("UI_fair_challenge")
            : texts.GetLocalizedStringWithFormats(row.contentKey, row.number, ThingOf(row) is { } thing ? texts.GetLocalizedString(thing.name_key) : "");
        card.Find("Slider")!.ActiveSelf = !isLocked;
        card.Find("Slider")!.Get<Slider>()!.Value = (float)done / row.number;
        card.Find("Slider/Text")!.Get<Label>()!.Text = $"{done}/{row.number}";
        card.Find("Finish")!.ActiveSelf = done == row.number;
        card.Find("Lock")!.ActiveSelf = isLocked;
    }

    /// <summary>The thing of the board that a task asks for, or a picture of what there is to do.</summary>
    public static Sprite? IconOf(TableBattlePassTask row) =>
        ThingOf(row) is { } thing ? UserData.GetResourceIcon(thing.id) : ResourcesManager.Instance.GetSpriteVariant("CoomonAtlas", row.image);

    static TableMergeItem? ThingOf(TableBattlePassTask row) => row.type == (int)TaskType.MergerItem ? GameConfigManager.Instance.GetItemConfig(row.mergeid) : null;
}
