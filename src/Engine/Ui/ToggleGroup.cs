namespace Willowmend.Engine;

/// <summary>Toggles of which only one is on: tabs, a choice.</summary>
public sealed class ToggleGroup : Component
{
    /// <summary>Lets the player turn off the one that is on.</summary>
    [Field] public bool MayBeEmpty { get; set; }

    internal List<Toggle> Members { get; } = [];

    internal void TurnOffOthers(Toggle chosen)
    {
        foreach (var toggle in Members.ToArray())
            if (toggle != chosen && toggle.Exists())
                toggle.IsOn = false;
    }
}
