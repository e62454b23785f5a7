/// <summary>Where the game begins: makes the game's root and tells it what happens to the program.</summary>
public class MyMain : Component
{
    static readonly PerRuntime<MyGame> _game = new();

    /// <summary>The root of the running game.</summary>
    public static MyGame Game => _game.Existing ?? throw new InvalidOperationException("The game has not been started.");

    /// <summary>Starts the game in the current runtime. The settings, the content and the secrets must be there.</summary>
    public static MyMain Launch() => new SceneObject("Main") { Survives = true }.Add<MyMain>();

    protected override void Created()
    {
        Object.Add<QualityManager>();
        Object.Add<QualityMgr>();
        Object.Add<GameMain>();
        Object.Add<SDKEventsHandler>();
        _game.Existing = new MyGame();
        Game.Init();
    }

    protected override void Started()
    {
        Game.Start();
        SceneFsm.mInstance.StartGame();
    }

    protected override void Updated() => Game.Update();

    protected override void Paused(bool paused)
    {
        if (paused)
            Save();
        Game.OnApplicationPause(paused);
    }

    protected override void Quitting() => Save();

    protected override void Destroyed() => Game.Release();

    /// <summary>Brings the save to the disk: the player may not come back.</summary>
    static void Save()
    {
        StorageManager.Instance.SaveToLocal();
        Runtime.Current.Preferences.Save();
    }
}
