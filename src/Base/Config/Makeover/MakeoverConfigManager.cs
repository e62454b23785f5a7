/*
 * Holds the makeover tables as lists that are empty until InitConfig has run, and that it assigns
 * again on each call. Levels and steps are separate tables, joined only when GetStepsByLevelId is
 * asked.
 */
namespace Quelmar.Config.Makeover;

/// <summary>The tables of the tidying game, in their own order. Without them there are no levels.</summary>
public class MakeoverConfigManager : Singleton<MakeoverConfigManager>
{
    const string Folder = "configs/makeover";

    public IReadOnlyList<TableAction> actionList { get; private set; } = [];
    public IReadOnlyList<TableCustomerTimeLine> timeLineList { get; private set; } = [];
    public IReadOnlyList<TableMoLevel> levelList { get; private set; } = [];
    public IReadOnlyList<TableStep> stepList { get; private set; } = [];
    public IReadOnlyList<TableAsmrStepNew> stepNewList { get; private set; } = [];
    public IReadOnlyList<TableAsmrGroup> groupList { get; private set; } = [];

    /// <summary>Reads all tables anew.</summary>
    public void InitConfig()
    {
        var tables = TableManager.Instance;
        // TableManager is shared with GameConfigManager, which names another folder, so the folder
        // is set before any table is fetched.
        tables.InitLocation(Folder);
        actionList = tables.GetTable<TableAction>();
        timeLineList = tables.GetTable<TableCustomerTimeLine>();
        levelList = tables.GetTable<TableMoLevel>();
        stepList = tables.GetTable<TableStep>();
        stepNewList = tables.GetTable<TableAsmrStepNew>();
        groupList = tables.GetTable<TableAsmrGroup>();
    }

    public IReadOnlyList<TableMoLevel> GetLevels() => levelList;

    /// <summary>The steps of a timeline level.</summary>
    public List<TableStep> GetStepsByLevelId(int levelId) => [.. stepList.Where(step => step.levelId == levelId)];
}
