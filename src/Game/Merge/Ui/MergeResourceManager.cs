/// <summary>
/// Finds where a wanted thing comes from, and points to it: to a producer on the board, to one in the bag or to one in the
/// reward box. The mark stays until the player acts.
/// </summary>
public class MergeResourceManager : Singleton<MergeResourceManager>
{
    public enum MergeSourcesType
    {
        None,
        Board,

        /// <summary>The bag and the slots of the village card.</summary>
        Pack,

        /// <summary>The reward box.</summary>
        Reward,
    }

    int packResIndex = -1;
    int rewardResId = -1;

    /// <summary>Where the marked source lies.</summary>
    public MergeSourcesType MergeSources { get; private set; }

    /// <summary>What the player wants; null while nothing is marked.</summary>
    public TableMergeItem? ResourcesTableMerge { get; private set; }

    static MergeManager Model => MergeManager.Instance;
    static GameConfigManager Tables => GameConfigManager.Instance;

    /// <summary>Whether something that gives the thing lies on the board, in the bag or in the reward box.</summary>
    /// <param name="checkBox">Boxes and chests do not count.</param>
    public bool HaveMergeItem(TableMergeItem? config, bool checkBox) =>
        config != null && GetSources(config) is { Count: > 0 } sources && GroupsOf(config, sources).Any(group => Exists(group, checkBox));

    public bool HaveMergeItem(int mergeId, bool checkBox) => HaveMergeItem(Tables.GetItemConfig(mergeId), checkBox);

    /// <summary>
    /// Points to the first source of a thing, to one that works now if there is any. While a lesson points at something, nothing
    /// else does.
    /// </summary>
    /// <param name="containsSelf">The thing itself will do as well.</param>
    public void GetMergeResource(TableMergeItem? config, bool containsSelf)
    {
        if (GuideSubSystem.Instance.IsShowingGuide())
            return;
        InitMergeResourceData();
        if (config == null)
            return;
        ResourcesTableMerge = config;
        var sources = GetSources(config);
        if (containsSelf && !sources.Contains(config))
            sources.Add(config);
        if (!GroupsOf(config, sources).Any(Mark))
            InitMergeResourceData();
    }

    public void GetMergeResource(int id, bool containsSelf) => GetMergeResource(Tables.GetItemConfig(id), containsSelf);

    /// <summary>Whether the marked source lies at this place of the bag's window.</summary>
    public bool MergeResourceHandle(MergeSourcesType type, int index) =>
        type == MergeSourcesType.Pack
            && MergeSources == type
            && packResIndex == index
            && index >= 0;

    /// <summary>Takes the mark away.</summary>
    /// <param name="type">The place that the player used; marks in other places stay, unless forced.</param>
    public void CancelMergeResource(MergeSourcesType type, bool mandatory = false)
    {
        var isStillThere = type == MergeSourcesType.Reward && Model.storageBoard.Rewards.Exists(item => item.Id == rewardResId);
        if (mandatory
            || type != MergeSourcesType.None && type == MergeSources && !isStillThere)
            CancelMergeResource();
    }

    public void CancelMergeResource()
    {
        InitMergeResourceData();
        MergePromptManager.Instance.HidePrompt();
    }

    void InitMergeResourceData()
    {
        ResourcesTableMerge = null;
        MergeSources = MergeSourcesType.None;
        packResIndex = -1;
        rewardResId = -1;
    }

    /// <summary>What a thing comes from, then what that comes from, and so on; each once.</summary>
    static List<TableMergeItem> GetSources(TableMergeItem config)
    {
        var found = new List<TableMergeItem>();
        Add(config);
        for (var i = 0; i < found.Count; i++)
            Add(found[i]);
        return found;

        void Add(TableMergeItem of)
        {
            foreach (var id in of.re_line)
                if (Tables.GetItemConfig(id) is { } source && source != config && !found.Contains(source))
                    found.Add(source);
        }
    }

    /// <summary>The ids to look for together: each source with the levels above it. Special sources stand in for those that have some.</summary>
    static IEnumerable<List<int>> GroupsOf(TableMergeItem config, List<TableMergeItem> sources)
    {
        if (config.reSp_line.Length > 0)
            yield return [.. config.reSp_line];
        foreach (var source in sources)
        {
            if (source.reSp_line.Length == 0)
            {
                yield return GetMergeProducts(source);
                continue;
            }
            yield return [.. source.reSp_line.Append(source.id).Distinct()];
            yield break;
        }
    }

    /// <summary>A thing and all higher levels of its line.</summary>
    static List<int> GetMergeProducts(TableMergeItem config)
    {
        var ids = new List<int>();
        for (var next = config; next != null && !ids.Contains(next.id); next = Tables.GetItemConfig(next.next_level))
            ids.Add(next.id);
        return ids;
    }

    static bool Exists(List<int> ids, bool checkBox) => ids.Exists(id =>
        !(checkBox && MergeManager.IsBox(Tables.GetItemConfig(id)))
        && (Model.storageBoard.Items.Exists(item => item.Id == id && MergeManager.IsOpen(item)) || PlaceInPack(id) >= 0 || Model.storageBoard.Rewards.Exists(item => item.Id == id)));

    /// <summary>Where the bag's window shows a thing: the slots of the village card come first.</summary>
    static int PlaceInPack(int id)
    {
        bool IsIt(StorageMergeItem item) => item.Id == id;
        return Model.storageBoard.VipBags.FindIndex(IsIt) is >= 0 and var place ? place
            : Model.storageBoard.Bags.FindIndex(IsIt) is >= 0 and var slot ? Model.GetVipBagSlots() + slot
            : -1;
    }

    bool Mark(List<int> ids) => MarkOnBoard(ids, checkCD: true)
        || MarkInPack(ids)
        || MarkInReward(ids)
        || MarkOnBoard(ids, checkCD: false);

    bool MarkOnBoard(List<int> ids, bool checkCD)
    {
        if (MergeMainController.Instance?.MergeBoard is not { } board)
            return false;
        foreach (var grid in ids.SelectMany(board.GetGridsById))
            if (!checkCD || !grid.board!.IsInProductCD())
            {
                MergeSources = MergeSourcesType.Board;
                MergePromptManager.Instance.ShowPrompt(board.IndexToPosition(grid.index), 1);
                return true;
            }
        return false;
    }

    bool MarkInPack(List<int> ids)
    {
        packResIndex = ids.Select(PlaceInPack).FirstOrDefault(place => place >= 0, -1);
        if (packResIndex < 0)
            return false;
        MergeSources = MergeSourcesType.Pack;
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupMergePackage);
        return true;
    }

    bool MarkInReward(List<int> ids)
    {
        rewardResId = ids.Find(id => Model.storageBoard.Rewards.Exists(item => item.Id == id)) is > 0 and var id ? id : -1;
        if (rewardResId < 0 || MergeMainController.Instance is not { } window)
            return false;
        MergeSources = MergeSourcesType.Reward;
        MergeTaskTipsController.Instance?.BringIntoSight(window.ShowRewardBox());
        MergePromptManager.Instance.ShowPrompt(window.rewardBtnPos, 1);
        return true;
    }
}
