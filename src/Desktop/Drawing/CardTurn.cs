namespace Willowmend.Desktop.Drawing;

/// <summary>
/// Whose turn it is to use the graphics card. Drivers that draw on the processor break when two threads use it at the same
/// time, though each has a context of its own. Take the turn before anything else that is locked.
/// </summary>
static class CardTurn
{
    static readonly Lock turn = new();

    /// <summary>Waits for the turn and keeps it until the answer is disposed. A thread that has it may take it again.</summary>
    public static Lock.Scope Take() => turn.EnterScope();
}
