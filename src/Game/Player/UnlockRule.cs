/// <summary>What opens a feature to the player.</summary>
/// <param name="Key">A number of the global tables. One that is missing is 0.</param>
/// <param name="By">What it is held against.</param>
public sealed record UnlockRule(string Key, UnlockRule.Measure By)
{
    public enum Measure { Nothing, Orders, Level, Place }

    public static UnlockRule Always { get; } = new("", Measure.Nothing);

    /// <summary>The level, the filled orders or the restored place; 0 when nothing is needed.</summary>
    public int Needed => Key == "" ? 0 : GlobalConfigManager.Instance.GetNumValue(Key);

    public bool IsOpen => By switch
    {
        Measure.Level => ExperenceModel.Instance.GetLevel() >= Needed,
        Measure.Orders => TaskModuleManager.Instance.CompleteTaskNum >= Needed,
        Measure.Place => DecoManager.Instance.IsOwnedNode(Needed),
        _ => true,
    };
}
