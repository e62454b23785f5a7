namespace Willowmend.Stories;

/// <summary>Compares what a player owns with what the game has told its makers of it.</summary>
sealed class Books
{
    static readonly int[] kept = [(int)UserData.ResourceId.Diamond, (int)UserData.ResourceId.Coin, (int)UserData.ResourceId.RareDecoCoin];

    readonly Dictionary<BiEventTamberlin.Types.Item, long> told = [];
    Dictionary<int, int> wallet = [];

    /// <summary>Who played at the last look; null at the door, where another save may come. Somebody else's purse is none of his books.</summary>
    ulong? player;

    /// <summary>Everything that a start of the program must leave as it is.</summary>
    public static string Belongings => string.Join(' ', [
        $"level {Saved.Home.Level}/{Saved.Home.Exp}",
        .. kept.Select(static id => $"{(UserData.ResourceId)id} {Story.Owned(id)}"),
        .. Things.GroupBy(static thing => thing.Id).OrderBy(static things => things.Key).Select(static things => $"{things.Key}x{things.Count()}")]);

    static IEnumerable<StorageMergeItem> Things =>
        MergeManager.Instance is { HasBoard: true, storageBoard: var board } ? board.Items.Concat(board.Bags).Concat(board.VipBags).Concat(board.Rewards).Where(static thing => thing.Id > 0) : [];

    /// <summary>Begins with what is there, as after a change of the save.</summary>
    public void Begin()
    {
        BIManager.Instance.Heard = Hear;
        told.Clear();
        (player, wallet) = (SceneFsm.mInstance.IsAtDoor ? null : Saved.Common.PlayerId, kept.ToDictionary(static id => id, Story.Owned));
    }

    /// <summary>What came or went without a word since the last look; null for nothing.</summary>
    public string? FindError()
    {
        var error = player != Saved.Common.PlayerId || SceneFsm.mInstance.IsAtDoor ? null : kept
            .Select(id => (Id: (UserData.ResourceId)id, Had: wallet[id], Told: told.GetValueOrDefault(GameBIManager.ResourceId2BIItem(id)), Has: Story.Owned(id)))
            .Where(static one => one.Had + one.Told != one.Has)
            .Select(static one => $"He had {one.Had} {one.Id}, was told {one.Told:+0;-0;0}, and has {one.Has}").FirstOrDefault();
        Begin();
        return error;
    }

    void Hear(BiEventTamberlin happened)
    {
        if (happened.ItemChange is { } change)
            told[change.Item] = told.GetValueOrDefault(change.Item) + change.Amount;
    }
}
