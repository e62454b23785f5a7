namespace Quelmar.ConfigHub;

/// <summary>All documents of one module that the device keeps. The names of the members are the stored format.</summary>
public sealed class CacheModule
{
    public string Guid { get; init; } = "";

    /// <summary>The group that the server last named as the player's own.</summary>
    public int GroupIdSpecified { get; set; }
    public Dictionary<int, CacheGroup> Groups { get; init; } = [];

    public string GetString(bool withJson) => $"[{Guid}]\n" + string.Concat(Groups.Values.Select(group => group.GetString(withJson) + "\n"));
    public override string ToString() => GetString(withJson: false);
}

/// <summary>A module's document for one user group.</summary>
public sealed class CacheGroup
{
    public MetaData MetaData { get; init; } = new();
    public string JsonData { get; init; } = "";

    public string GetString(bool withJson) => $"{MetaData} {(withJson ? "json:\n" + JsonData : "")}";
    public override string ToString() => GetString(withJson: false);
}
