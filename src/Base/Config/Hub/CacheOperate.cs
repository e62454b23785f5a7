namespace Quelmar.ConfigHub;

/// <summary>What a reader of a module does to the group that the module is pinned to.</summary>
public enum CacheOperate
{
    None,
    /// <summary>Pins the group in use, unless one is pinned already.</summary>
    UseCache,
    /// <summary>Pins the group that the server named last, in place of the one before.</summary>
    UpdateCache,
}
