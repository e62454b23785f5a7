namespace Willowmend.ContentBuilder;

/// <summary>The game's own classes: what they are called and hold decides which content is right.</summary>
static class GameCode
{
    /// <summary>Changes whenever the engine or the game was compiled from other code.</summary>
    internal static string Version { get; } = $"{typeof(Component).Module.ModuleVersionId} {typeof(TableBase).Module.ModuleVersionId}";
}
