namespace Willowmend.Engine;

/// <summary>Keeps a button deaf for a moment after each accepted click, so that a double tap acts once.</summary>
public sealed class ClickShield : Component
{
    /// <summary>Real seconds until the button listens again. 0 turns the shield off.</summary>
    [Field] public float Seconds { get; set; } = 1;

    protected override void Started()
    {
        if (Object.Get<Button>() is { } button)
            button.Clicked += () => button.Rest(Seconds);
    }
}
