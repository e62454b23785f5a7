namespace Quelmar.ConfigHub;

/// <summary>The version of a module's document for each platform, and the user group it is for.</summary>
public sealed class MetaData
{
    public int VersionIOS { get; init; }
    public int VersionAndroid { get; init; }
    public int GroupId { get; init; }

    public override string ToString() => $"(ios<{VersionIOS}> android<{VersionAndroid}> group<{GroupId}>)";
}
