/// <summary>
/// One part of the game, as the whole sees it: what it brings, what it loads, and what it forgets when the player leaves.
/// Each feature's folder has one, and the game lists them all.
/// </summary>
public abstract class Feature
{
    /// <summary>The states of <see cref="SceneFsm"/> that belong here.</summary>
    public virtual IEnumerable<IFsmState> Places => [];

    /// <summary>Its buttons among those of the village's events.</summary>
    public virtual IEnumerable<HomeButton> Buttons => [];

    /// <summary>Its windows that come up by themselves, with their places among all others.</summary>
    public virtual IEnumerable<AutoPopUI> PopUps => [];

    /// <summary>Templates that are made ahead, so that nothing stutters when they first show, and how many of each.</summary>
    public virtual IEnumerable<(string Template, int Count)> Pools => [];

    /// <summary>Templates of large things that are made while the game loads or right after. They are read on other threads meanwhile.</summary>
    public virtual IEnumerable<string> Templates => [];

    /// <summary>Off for templates that the player sees much later, if at all: their pictures stay off the graphics card until then.</summary>
    public virtual bool IsSeenSoon => true;

    /// <summary>Bundles without which it cannot begin, though their groups are fetched one by one. They come with the program's own.</summary>
    public virtual IEnumerable<AssetGroup> NeededBundles => [];

    /// <summary>Adds what lives as long as the program and wants frames or a turn at the start. Nothing is loaded yet.</summary>
    public virtual void AddSystems(SubSystemManager host) { }

    /// <summary>Begins to hear what happens in the game, once and for as long as the program runs. Whoever counts something does it here.</summary>
    public virtual void Listen(EventDispatcher events) { }

    /// <summary>Reads the feature's tables anew, also while the game runs. Those in src/Base were read before.</summary>
    public virtual void ReadTables() { }

    /// <summary>Gets ready for the player, whose save and tables are there. Runs at each loading, and frames may pass between two pieces.</summary>
    public virtual IEnumerable<Action> Loads => [];

    /// <summary>Builds behind the loading screen what would stutter when it first shows, in pieces as well.</summary>
    public virtual IEnumerable<Action> Preloads => [];

    /// <summary>The player is learning, watching or doing something here, and nothing else may come up by itself.</summary>
    public virtual bool HasAttention => false;

    /// <summary>The player comes into the village.</summary>
    /// <param name="isFirst">For the first time since the last login.</param>
    public virtual void ComeHome(bool isFirst) { }

    /// <summary>Runs when loading has ended, and again after each later login.</summary>
    public virtual void Welcome() { }

    /// <summary>
    /// Forgets whatever it holds outside the save, for the next player may be another one. The windows are gone by then, and
    /// so are their routines.
    /// </summary>
    public virtual void Forget() { }
}
