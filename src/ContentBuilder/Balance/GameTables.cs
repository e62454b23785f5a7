using ZorvanSDK;

namespace Willowmend.ContentBuilder.Balance;

/// <summary>The built tables that decide how fast a player gets on.</summary>
public sealed class GameTables
{
    public GameTables(AssetLibrary library)
    {
        List<T> Read<T>(string path) => TableManager.DeSerialize<T>(library.Load<TextFile>("configs/" + path)!.Text);

        Items = Read<TableMergeItem>("merge/mergeitem").ToDictionary(row => row.id);
        Lines = Read<TableMergeLine>("merge/mergeline").ToDictionary(row => row.id);
        Board = Read<TableBoardGrid>("merge/boardgrid");
        Levels = Read<TableLevel>("merge/level");
        Chain = Read<TableTask>("task/task");
        Pace = Read<TableAttenuation>("task/attenuation")[0];
        Orders = Read<TableFreeNormalTask>("task/freenormaltask");
        SpecialOrders = Read<TableFreeSpecialTask>("task/freespecialtask");
        OrderCounts = Read<TableTaskNum>("task/tasknum");
        Unlocks = Read<TableMergeLineUnlock>("task/mergelineunlock");
        Weights = Read<TableMergeLineWeight>("task/mergelineweight");
        Rewards = Read<TableAdaptReward>("task/adaptreward").ToDictionary(row => row.id);
        var numbers = Read<TableGlobalConfigNumber>("global/globalconfignumber").ToDictionary(row => row.key, row => row.value);
        int Number(string key) => int.Parse(numbers[key]);
        FirstEnergy = Number("InitEnergy");
        MostEnergy = Number("MaxUserEnergy");
        EnergySeconds = Number("EnergyRefillTime") / (double)Number("EnergyRefillAmount");
    }

    public Dictionary<int, TableMergeItem> Items { get; }
    public Dictionary<int, TableMergeLine> Lines { get; }
    public List<TableBoardGrid> Board { get; }
    public List<TableLevel> Levels { get; }
    public List<TableTask> Chain { get; }
    public TableAttenuation Pace { get; }
    public List<TableFreeNormalTask> Orders { get; }
    public List<TableFreeSpecialTask> SpecialOrders { get; }
    public List<TableTaskNum> OrderCounts { get; }
    public List<TableMergeLineUnlock> Unlocks { get; }
    public List<TableMergeLineWeight> Weights { get; }
    public Dictionary<int, TableAdaptReward> Rewards { get; }
    public int FirstEnergy { get; }
    public int MostEnergy { get; }
    public double EnergySeconds { get; }
}
