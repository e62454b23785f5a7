/// <summary>
/// All features of the game. Starting, loading, leaving, tests and pictures go through this list from its first to its last.
/// </summary>
public static class Features
{
    static readonly List<(Action RegisterComponents, Func<Feature[]> Make)> joined = [];
    static readonly PerRuntime<Feature[]> all = new(static () => [.. joined.SelectMany(static project => project.Make())]);

    public static IReadOnlyList<Feature> All => all.Value;

    /// <summary>Adds the components and the features of a project, once.</summary>
    public static void Join(Action registerComponents, Func<Feature[]> make) => joined.Add((registerComponents, make));

    /// <summary>Lets templates and windows name the components of the whole game.</summary>
    public static void RegisterComponents()
    {
        foreach (var project in joined)
            project.RegisterComponents();
    }

    /// <summary>Each reads some tables anew, those that others look into first.</summary>
    public static IEnumerable<Action> Tables =>
    [
        GlobalConfigManager.Instance.InitTableConfigs,
        GameConfigManager.Instance.InitConfigs,
        TaskConfigManager.Instance.InitConfig,
        () => AdConfigExtendConfigManager.Instance.InitConfig(),
        .. All.Select(feature => (Action)feature.ReadTables),
    ];

    /// <summary>Reads all tables anew.</summary>
    public static void ReadTables()
    {
        foreach (var read in Tables)
            read();
    }

    /// <summary>Begins to read on other threads the templates that the player will see first, with all that they show.</summary>
    public static void ReadTemplates()
    {
        foreach (var feature in All)
            foreach (var template in TemplatesOf(feature))
                if (Runtime.Current.Assets.Has<Template>(template))
                    Runtime.Current.Assets.LoadLater<Template>(template, _ => { }, feature.IsSeenSoon);
    }

    /// <summary>Has the pictures of a feature made ready whose templates are not seen soon by themselves.</summary>
    public static void Want(Feature feature)
    {
        var assets = Runtime.Current.Assets;
        foreach (var template in TemplatesOf(feature))
            if (assets.Has<Template>(template))
                assets.Load<Template>(template)?.Want(assets);
    }

    /// <summary>Each gets ready for the player. A feature is asked for its pieces when those before it are done.</summary>
    public static IEnumerable<Action> Loads => All.SelectMany(feature => feature.Loads);

    /// <summary>Each builds behind the loading screen something that the player will see first.</summary>
    public static IEnumerable<Action> Preloads =>
        All.SelectMany(feature => TemplatesOf(feature).Select(template => (Action)(() => Build(template, feature.IsSeenSoon))).Concat(feature.Preloads));

    static IEnumerable<string> TemplatesOf(Feature feature) => feature.Templates.Concat(feature.Pools.Select(pool => pool.Template));

    static void Build(string template, bool isSeenSoon) =>
        (Runtime.Current.Assets.Load<Template>(template) ?? throw new InvalidDataException($"The template \"{template}\" is missing or damaged.")).Build(isSeenSoon);

    /// <summary>Makes ahead what flies and sparkles. What is there already stays.</summary>
    public static void FillPools()
    {
        foreach (var (template, count) in All.SelectMany(feature => feature.Pools))
            if (Runtime.Current.Assets.Has<Template>(template))
                ObjectPoolManager.Instance.CreatePool(template, count, ObjectPoolDelegate.CreateGameItem);
    }

    /// <summary>Lets each forget the player, the last feature first. One that fails keeps no other from it.</summary>
    public static void Forget()
    {
        foreach (var feature in All.Reverse())
            try { feature.Forget(); }
            catch (Exception error) { Log.Error($"{feature.GetType().Name} could not forget the player", error); }
    }
}
