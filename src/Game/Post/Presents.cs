using static GameBIManager;

/// <summary>Gives the player what others sent him.</summary>
static class Presents
{
    /// <summary>The player has what was noted in the save for a letter or a coupon. If his village gives way to one that does not know of it, it is due there.</summary>
    /// <param name="left">What he gets later.</param>
    public static void Settle(string note, string held, string left = "")
    {
        Saved.Common.Given.TryAdd(note, held);
        Saved.Common.Extensions[note] = left;
    }

    public static void Forget(string note)
    {
        Saved.Common.Extensions.Remove(note);
        Saved.Common.Given.Remove(note);
    }

    /// <summary>Gives all at once and shows it. What an operator mistyped is left out: it must not end up on the board.</summary>
    /// <param name="from">The id of the letter or coupon.</param>
    public static void Give(IEnumerable<ResData> presents, string from)
    {
        List<ResData> known = [.. presents.Where(present => IsKnown(present, from))];
        var reason = new ItemChangeReasonArgs(ItemChangeReason.EmailRead) { data1 = from };
        UserData.Instance.Give(known, reason, MergeEventType.MergeChangeReasonEmailRead, static present => new() { ["count"] = $"{present.count}" });
        if (known.Count > 0)
            CommonRewardManager.Instance.PopCommonReward(known, CurrencyGroupManager.Instance.currencyController, autoAddRes: false, reason);
    }

    /// <summary>Whether the game has a resource or a thing of this id.</summary>
    public static bool IsKnown(int id) => UserData.Instance.IsResource(id) || GameConfigManager.Instance.GetItemConfig(id) != null;

    /// <summary>Whether the game has it; if not, the log names it.</summary>
    public static bool IsKnown(ResData present, string from)
    {
        if (IsKnown(present.id))
            return true;
        Log.Error($"\"{from}\" holds {present.id}, which is neither a resource nor a thing of the board.");
        return false;
    }
}
