/// <summary>The places between which the player moves.</summary>
public enum StatusType
{
    Non,
    Loading,
    Login,
    Game,
    Home,
    BackHome,
    Transition,
    LoadRoom,
    BackLogin,
    Makeover,
    ExitMakeover,
    TripleMatch,
    TripleMatchEntry,
}
