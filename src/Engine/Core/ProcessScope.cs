namespace Willowmend.Engine;

/// <summary>
/// What a process has once: the current runtime and those who hear the log. Tests that run side by side have one each; it
/// holds for the code that enters it and for all tasks, timers and threads that this starts.
/// </summary>
public sealed class ProcessScope
{
    static readonly ProcessScope process = new();
    static readonly AsyncLocal<ProcessScope?> entered = new();
    static bool areSeveral;

    internal Runtime? Runtime;

    internal event Action<LogLevel, string>? Written;

    public static ProcessScope Current => areSeveral ? entered.Value ?? process : process;

    public void Enter()
    {
        if (Current == this)
            return;
        areSeveral = true;
        entered.Value = this;
    }

    internal void Write(LogLevel level, string text) => Written?.Invoke(level, text);
}
