/// <summary>Something that can be counted in a save, and its picture.</summary>
public sealed record SaveFact(Sprite? Icon, int Count);

/// <summary>What is in a save, in a few numbers.</summary>
public class ChooseProgressData
{
    const int MostShown = 6;

    public ChooseProgressData(string json)
    {
        try
        {
            Time = StorageCopies.ReadRoot<StorageCommon>(json).UpdatedAt;
            var (home, game) = (StorageCopies.ReadRoot<StorageHome>(json), StorageCopies.ReadRoot<StorageGame>(json));
            var places = StorageCopies.ReadRoot<StorageDecoration>(json).WorldMap.Values
                .SelectMany(world => world.AreasData.Values).SelectMany(area => area.StagesData.Values).SelectMany(stage => stage.NodesData.Values);
            Level = Math.Max(1, home.Level);
            Facts =
            [
                Owned(home, UserData.ResourceId.Coin),
                new(Picture("CoomonAtlas/Set_Save"), places.Count(node => node.Status >= (int)DecoNode.Status.Finish)),
                Owned(home, UserData.ResourceId.Diamond),
                new(Picture("CoomonAtlas/Icon_Notebook"), game.TaskGroups.GetFilledNum()),
                new(Picture("ShopAtlas/Ticket"), home.OldPasses + home.BattlePass.Values.Count(season => season.IsPurchase) + (home.MasterCard.MasterCardId != 0 ? 1 : 0)),
                new(Picture("CoomonAtlas/Icon_Gift"), game.MergeBoards.Values.Sum(board => board.Rewards.Count)),
                Owned(home, UserData.ResourceId.RareDecoCoin),
                new(Picture("CoomonAtlas/Icon_Puzzle"), game.MergeBoards.Values.Sum(board => board.MergeCount)),
            ];
            IsWhole = true;
        }
        catch (Exception error)
        {
            Log.Error($"A save cannot be read, so it cannot be chosen. {error.Message}");
        }
    }

    public int Level { get; } = 1;

    /// <summary>The same facts in the same order for every save: the purse, restored places, filled orders, tickets, waiting things, merges.</summary>
    public IReadOnlyList<SaveFact> Facts { get; } = [];

    /// <summary>When it was last saved, in milliseconds.</summary>
    public double Time { get; }

    /// <summary>Whether the game could go on with it.</summary>
    public bool IsWhole { get; }

    /// <summary>Those facts that are others in the other save; if there are none, the first two.</summary>
    public IEnumerable<SaveFact> Unlike(ChooseProgressData other)
    {
        var unlike = Facts.Where((fact, index) => index >= other.Facts.Count || other.Facts[index].Count != fact.Count).Take(MostShown).ToList();
        return unlike.Count > 0 ? unlike : Facts.Take(2);
    }

    static SaveFact Owned(StorageHome home, UserData.ResourceId id) =>
        new(UserData.GetResourceIcon((int)id), home.Currency.TryGetValue(UserData.Instance.GetCurrencyKey((int)id), out var amount) ? amount.GetValue() : 0);

    static Sprite? Picture(string name) => Runtime.Current.Assets.Sprite(name);
}
