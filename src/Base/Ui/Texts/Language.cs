/// <summary>A language that the player can choose: its locale, and what its speakers call it.</summary>
public sealed record Language(string LKey, string DisStr)
{
    /// <summary>Whether the game speaks it.</summary>
    public bool IsEnabled { get; set; }
}
