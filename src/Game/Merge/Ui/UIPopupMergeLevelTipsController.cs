/// <summary>How far the next level is, and what it brings.</summary>
public class UIPopupMergeLevelTipsController : UIWindowController
{
    const float PopDelay = 0.2f, PopStep = 8 / 60f;

    static ExperenceModel Model => ExperenceModel.Instance;

    /// <summary>Lists what a level brings; ids that no table knows are left out.</summary>
    internal static List<MergePackageUnit> FillRewards(SceneObject list, TableLevel? level)
    {
        list.DestroyChildren();
        var units = new List<MergePackageUnit>();
        for (var i = 0; i < level?.reward.Length; i++)
        {
            if (GameConfigManager.Instance.GetItemConfig(level.reward[i]) is not { } config)
                continue;
            units.Add(MergePackageUnit.Make(list));
            units[^1].SetItemInfomation(config, MergePackageUnitType.taskRewards, level.amount[i]);
        }
        return units;
    }

    protected override void OnOpenWindow(params object?[] objs)
    {
        var total = Model.GetCurrentLevelTotalExp();
        GetItem<LocalizeText>("Root/ContentGroup/StarGroup/Text").SetText($"{Model.GetLevel()}");
        GetItem<Slider>("Root/ContentGroup/Slider").Value = Model.GetPercentExp();
        GetItem<LocalizeText>("Root/ContentGroup/Slider/Text").SetText($"{Utils.FormatNumber(Model.GetExp())}/{(Model.IsMaxLevel() ? Text("UI_common_max") : Utils.FormatNumber(total))}");
        GetItem("Root/ContentGroup/Text")!.ActiveSelf = !Model.IsMaxLevel();
        GetItem("Root/ContentGroup/LastText")!.ActiveSelf = Model.IsMaxLevel();
        if (Model.IsMaxLevel())
            GetItem<LocalizeText>("Root/Title/Text").SetTerm("UI_level_up_title", Model.GetLevel());
        GetItem<LocalizeText>("Root/ContentGroup/Text").SetTerm("UI_level_tips_desc", Math.Max(0, total - Model.GetExp()));
        var rewards = FillRewards(GetItem("Root/ContentGroup/UnitList")!, Model.IsMaxLevel() ? null : Model.GetCurrentLevelConfig());
        for (var i = 0; i < rewards.Count; i++)
            PopIn(rewards[i].Object, PopDelay + i * PopStep);
    }

    static string Text(string key) => LocalizationManager.Instance.GetLocalizedString(key);

    static void PopIn(SceneObject cell, float delay)
    {
        cell.LocalScale = Vector3.Zero;
        new Sequence().ThenWait(delay).Then(cell.ScaleTo(1.2f, 7 / 60f)).Then(cell.ScaleTo(0.9f, 11 / 60f)).Then(cell.ScaleTo(1, 10 / 60f));
    }
}
