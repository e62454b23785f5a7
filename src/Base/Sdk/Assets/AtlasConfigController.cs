/// <summary>Where a sprite atlas lies in its fine and in its coarse variant.</summary>
public class AtlasPathNode
{
    public string AtlasName = "";
    public string HdPath = "";
    public string SdPath = "";
}

/// <summary>The paths of all sprite atlases by name. The content build writes it.</summary>
public class AtlasConfigController
{
    public const string AtlasConfigPath = "Settings/AtlasConfigController";

    static readonly PerRuntime<AtlasConfigController> instance = new(() =>
        Runtime.Current.Assets.Load<TextFile>(AtlasConfigPath) is { } text ? Json.Read<AtlasConfigController>(text.Text) : new());

    public List<AtlasPathNode> AtlasPathNodeList = [];

    public static AtlasConfigController Instance => instance.Value;

    /// <summary>The first entry of this name, letter by letter; of a path only the last part counts. Null when there is none.</summary>
    public AtlasPathNode? GetAtlasPath(string atlasName)
    {
        var name = atlasName[(atlasName.LastIndexOf('/') + 1)..];
        return AtlasPathNodeList.Find(node => node.AtlasName == name);
    }
}
