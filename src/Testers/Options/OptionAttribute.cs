namespace Willowmend.Testers;

/// <summary>Puts a property or a method into the console.</summary>
/// <param name="name">What the console calls it, beside the member's own name.</param>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Method)]
public sealed class OptionAttribute(string category, string name) : Attribute
{
    public string Category { get; } = category;
    public string Name { get; } = name;

    /// <summary>Lower ones stand higher in their category.</summary>
    public int Sort { get; init; }

    /// <summary>It changes the player's save.</summary>
    public bool Saves { get; init; }

    /// <summary>The program ends with it, so the console asks first.</summary>
    public bool Quits { get; init; }
}
