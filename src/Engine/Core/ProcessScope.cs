namespace Willowmend.Engine;

/// <summary>
/// What a process has once: the current runtime and those who hear the log. Tests that run side by side have one each; it
/// holds for the code that enters it and for all tasks, timers and threads that this starts.
/// </summary>
public sealed class ProcessScope
{
    static readonly ProcessScope process = new();

    /// <summary>Tells each thread whose work it does now. It is asked for too often to be looked up each time.</summary>
    static readonly AsyncLocal<ProcessScope?> entered = new(static change => here = change.CurrentValue);
    [ThreadStatic] static ProcessScope? here;
    static bool areSeveral;

    internal Runtime? Runtime;

    internal event Action<LogLevel, string>? Written;

    public static ProcessScope Current => areSeveral ? here ?? process : process;

    public void Enter()
    {
        if (Current == this)
            return;
        areSeveral = true;
        entered.Value = this;
    }

    internal void Write(LogLevel level, string text) => Written?.Invoke(level, text);
}
