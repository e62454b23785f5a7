using System.Diagnostics.CodeAnalysis;

namespace Willowmend.Engine;

/// <summary>Answers whether a kept reference still leads to something that lives.</summary>
public static class Existence
{
    /// <summary>False for null and for what was destroyed.</summary>
    public static bool Exists([NotNullWhen(true)] this SceneObject? thing) => thing is { IsGone: false };

    /// <inheritdoc cref="Exists(SceneObject?)"/>
    public static bool Exists([NotNullWhen(true)] this Component? thing) => thing is { IsGone: false };
}

/// <summary>Something destroyed was used.</summary>
public sealed class GoneException(string message) : InvalidOperationException(message);
