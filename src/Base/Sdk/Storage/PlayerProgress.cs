using System.Security.Cryptography;
using System.Text;

namespace ZorvanSDK.Storage;

/// <summary>
/// Tells saves apart by what the player has done, and not by what time and the program have noted. Whatever gives him something
/// or takes it counts by itself, since that shows in his wallet, his orders or the reward box.
/// </summary>
static class PlayerProgress
{
    /// <summary>A short text that stays the same while the player only looks around.</summary>
    internal static string MarkOf(IReadOnlyDictionary<string, StorageBase> save)
    {
        var facts = new StringBuilder();
        AddVillager((StorageHome)save[nameof(StorageHome)], facts);
        AddPlaces((StorageDecoration)save[nameof(StorageDecoration)], facts);
        var game = (StorageGame)save[nameof(StorageGame)];
        facts.Append($" orders {game.TaskGroups.GetFilledNum()}");
        foreach (var board in game.MergeBoards.Values)
            AddBoard(board, facts);
        var match = (StorageTMatch)save[nameof(StorageTMatch)];
        facts.Append($" match {match.MainLevel} {match.MainLevelFailCnt} {match.LevelChest.CurIndex} {match.StarChest.CurIndex} {match.Shop.PurchasedTimes.Values.Sum()}");
        return Convert.ToHexStringLower(SHA1.HashData(Encoding.UTF8.GetBytes(facts.ToString())).AsSpan(0, 8));
    }

    /// <summary>Whether the player was ever home with a save. One with which he was not holds nothing that he would miss.</summary>
    internal static bool HasBegun(IReadOnlyDictionary<string, StorageBase> save) => ((StorageHome)save[nameof(StorageHome)]).HasBeenHome;

    static void AddVillager(StorageHome home, StringBuilder facts)
    {
        facts.Append($"{home.AvatarData.UserName} {home.AvatarData.AvatarIconId} {home.Level} {home.Exp} {home.TotalDecoCoin} {home.ShopData.Bought.Count}");
        facts.Append($" tidied {home.MakeOver.FinishInfo.Count} {home.MakeOver.BodyPartStep.Values.Sum()}");
        foreach (var (name, amount) in home.Currency)
            facts.Append($" {name} {amount.GetValue()}");
        foreach (var (id, count) in home.Bag)
            facts.Append($" {id} {count}");
    }

    /// <summary>Places that nobody has mended open by themselves, or come with a new village.</summary>
    static void AddPlaces(StorageDecoration land, StringBuilder facts)
    {
        foreach (var (id, node) in land.WorldMap.Values.SelectMany(world => world.AreasData.Values).SelectMany(area => area.StagesData.Values).SelectMany(stage => stage.NodesData))
            if (node.CurrentItemId != 0)
                facts.Append($" {id} {node.CurrentItemId}");
    }

    /// <summary>Where things lie is no progress, nor is what drops by itself while the board is looked at.</summary>
    static void AddBoard(StorageMergeBoard board, StringBuilder facts)
    {
        var made = board.LineProducts.Values.Sum() - board.Items.Concat(board.Bags).Concat(board.VipBags).Sum(item => item.TimeProductCount);
        facts.Append($" board {board.MergeCount} {made} {board.BagCapacity} {board.Rewards.Count}");
    }
}
