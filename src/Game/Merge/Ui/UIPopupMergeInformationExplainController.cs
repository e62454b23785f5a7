/// <summary>Explains a box: what may be in it, and the boxes of its line.</summary>
public class UIPopupMergeInformationExplainController : MergeInfoWindow, ISampled
{
    readonly List<MergeInfoUpCell> line = [];
    bool isShowProbability;

    static GameConfigManager Tables => GameConfigManager.Instance;

    /// <summary>Shows a box.</summary>
    /// <param name="close">Runs once the player has closed the window.</param>
    /// <param name="isShowProbability">Tells how likely each thing is, and how many come out.</param>
    public void SetInfomations(TableMergeItem config, Action? close, bool isShowProbability)
    {
        (CloseEvent, this.isShowProbability) = (close, isShowProbability);
        var row = GetItem("Root/TopGroup")!;
        row.DestroyChildren();
        line.Clear();
        foreach (var box in Tables.GetMergeInLineItems(config.in_line) ?? [config])
            line.Add(MergeInfoUpCell.Make(row, box, box == config, () => Show(box)));
        Show(config);
    }

    void Show(TableMergeItem config)
    {
        line.ForEach(cell => cell.Mark(config));
        GetItem<LocalizeText>("Root/Frame/Title/Text").SetTerm(config.name_key);
        GetItem<LocalizeText>("Root/Text").SetText(() => MergeItemText.Describe(config));
        // The trolley is filled when the shop sells it.
        var (inside, chances, amount) = config.type == (int)MergeItemType.flashsaleBox && AdConfigHandle.Instance.GetTrolley() is { } trolley
            ? (trolley.Reward, trolley.Weight, 1)
            : (config.output, config.output_probability, config.output_amount);
        GetItem("Root/Amount")!.ActiveSelf = isShowProbability;
        GetItem<LocalizeText>("Root/Amount/Num").SetText(Utils.FormatCount(amount));
        var content = GetItem("Root/Content")!;
        content.DestroyChildren();
        var level = ExperenceModel.Instance.GetLevel();
        // Whoever pays for a box reads of nothing that cannot come out yet.
        var places = Enumerable.Range(0, inside.Length).Where(place => !isShowProbability || MergeConfigManager.IsAllowed(config, place, level))
            .OrderBy(place => inside[place]).ToList();
        var all = places.Sum(ChanceOf);
        foreach (var place in places)
            if (Tables.GetItemConfig(inside[place]) is { } item)
                MergeInfoDownCell.Make(content, item, isShowProbability && all > 0 ? Utils.FormatPercent((float)ChanceOf(place) / all) : "");

        int ChanceOf(int place) => chances.ElementAtOrDefault(place);
    }

    public static void OpenSample() => MergeInfoView.Instance.OpenMergeInfo(50001, isShowProbability: true);
}
