namespace TMatch;

/// <summary>The levels that conditions in tables speak of. This game counts its own in the save, so conditions here say level 0, or never hold.</summary>
public static class ClientMgr
{
    public static int CurLevelId => 0;
    public static int MainMaxLevel => 0;
}
