/// <summary>The village with its events, and the games beside it. A further project with features takes its place here.</summary>
public static class WholeGame
{
    /// <summary>Brings all features together. Whoever plays the game or builds its content does so first of all, once.</summary>
    public static void Join()
    {
        GameFeatures.Join();
        EventFeatures.Join();
        MakeoverFeature.Join();
        TripleMatchFeature.Join();
    }
}
