/// <summary>A visit of the mermaid in its middle, for pictures and for the sweep through all windows.</summary>
static class RiverSample
{
    public const int SwanBoat = 999006;

    const int ShellSeat = 9990011, CoralGate = 9990021;

    /// <param name="isOver">The player's time is, but not the event.</param>
    public static void Begin(bool isOver = false)
    {
        var river = MermaidModel.Instance;
        DecoManager.Instance.FindNode(UnlockManager.GetUnlockParam(UnlockManager.MergeUnlockType.Mermaid))!.Buy();
        SampleGame.Announce(river, hours: isOver ? 47 : 24 * 8);
        if (river.IsClaimed(CoralGate))
            return;
        river.StartActivity();
        river.AddScore(124);
        river.RecordExchange(ShellSeat);
        river.RecordExchange(CoralGate);
    }
}
