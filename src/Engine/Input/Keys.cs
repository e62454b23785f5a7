namespace Willowmend.Engine;

/// <summary>What a key, or keys held together, ask for.</summary>
public enum KeyCode
{
    /// <summary>Letters, signs or blanks that were typed.</summary>
    Text,
    /// <summary>Escape, the back key of a phone.</summary>
    Back,
    Enter, Backspace, Delete, Left, Right, Up, Down, Home, End, SelectAll, Copy, Cut, Paste,
}

/// <summary>One key, or text that was typed. While selecting, the keys that move the caret take the selection along.</summary>
public readonly record struct KeyStroke(KeyCode Key, bool IsSelecting = false, string? Text = null);

/// <summary>A component that wants the keys while its object is the selected one.</summary>
public interface IKeyTaker
{
    /// <summary>Answers false for a key that it has no use for.</summary>
    bool Take(KeyStroke stroke);
}
