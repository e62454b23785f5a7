namespace Quelmar.ConfigHub.TMatchLevel;

/// <summary>Says which variant of the triple-match levels a user group plays. Until the hub has it, it has no rows.</summary>
public sealed class TMatchLevelConfigManager() : ConfigManagerBase(new TableBook().Add<Mapping>())
{
    static readonly PerRuntime<TMatchLevelConfigManager> instance = new(() => new TMatchLevelConfigManager());

    public static TMatchLevelConfigManager Instance => instance.Value;

    public override string Guid => "config_tmatchlevel";
    public override int VersionMinIOS => 45;
    public override int VersionMinAndroid => 45;
    protected override string Fallback => "Configs/UserGroup/tmatchlevel";

    public override IReadOnlyList<T>? GetConfig<T>(CacheOperate cacheOp, long cacheDuration)
    {
        if (MetaData == null)
            ConfigHubManager.Instance.LoadConfig(Guid);
        return base.GetConfig<T>(cacheOp, cacheDuration);
    }
}
