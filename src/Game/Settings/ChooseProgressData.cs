/// <summary>What is in a save, in a few numbers.</summary>
public class ChooseProgressData
{
    public ChooseProgressData(string json)
    {
        try
        {
            Time = StorageCopies.ReadRoot<StorageCommon>(json).UpdatedAt;
            var home = StorageCopies.ReadRoot<StorageHome>(json);
            Level = Math.Max(1, home.Level);
            CoinNum = home.Currency.TryGetValue(UserData.Instance.GetCurrencyKey((int)UserData.ResourceId.Coin), out var coins) ? coins.GetValue() : 0;
            Places = StorageCopies.ReadRoot<StorageDecoration>(json).WorldMap.Values
                .SelectMany(world => world.AreasData.Values).SelectMany(area => area.StagesData.Values).SelectMany(stage => stage.NodesData.Values)
                .Count(node => node.Status >= (int)DecoNode.Status.Finish);
            IsWhole = true;
        }
        catch (Exception error)
        {
            DebugUtil.LogError("A save cannot be read, so it cannot be chosen. {0}", error.Message);
        }
    }

    public int Level { get; } = 1;
    public int CoinNum { get; }

    /// <summary>How many places are restored.</summary>
    public int Places { get; }

    /// <summary>When it was last saved, in milliseconds.</summary>
    public double Time { get; }

    /// <summary>Whether the game could go on with it.</summary>
    public bool IsWhole { get; }
}
