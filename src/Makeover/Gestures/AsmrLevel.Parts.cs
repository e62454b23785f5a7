namespace MiniGame;

/// <summary>What lies in the level: figures, targets and tools.</summary>
public sealed partial class AsmrLevel
{
    const string AtRest = "Normal";
    const string HitArea = "collision";
    const float ReturnSeconds = 0.35f, PopSeconds = 0.3f;

    /// <summary>Above all that the level has.</summary>
    const int OrderOfCopy = 1000;

    readonly Dictionary<SceneObject, (Vector3 Position, Quaternion Rotation)> toolPlaces = [];
    readonly Dictionary<Drawable, int> toolOrders = [];

    /// <summary>What a tool touches with.</summary>
    public static FlatCollider? ColliderOf(SceneObject? tool) => (tool?.Find(HitArea) ?? tool)?.Get<FlatCollider>();

    /// <summary>Shows or hides whatever is there of these paths.</summary>
    public void Show(IEnumerable<string> paths, bool isShown)
    {
        foreach (var path in paths)
            if (gameObject.Find(path) is not { } part)
                continue;
            else if (isShown && toolPlaces.ContainsKey(part))
                ShowTool(part);
            else
                part.ActiveSelf = isShown;
    }

    /// <summary>A tool that was not there yet pops up.</summary>
    public static void ShowTool(SceneObject tool)
    {
        if (tool.ActiveSelf)
            return;
        tool.ActiveSelf = true;
        if (tool.HasTweens())
            return;
        tool.LocalScale = new(0.01f);
        tool.ScaleTo(1, PopSeconds).Ease(Ease.BackOut);
    }

    /// <summary>Where a tool rests, or will when it has returned to the bench.</summary>
    public Vector3 RestOf(SceneObject tool) => tool.HasTweens() ? toolPlaces[tool].Position : tool.Position;

    /// <summary>Gives all that is drawn of a tool its own order back.</summary>
    public void ResetOrders(SceneObject tool)
    {
        foreach (var drawable in tool.GetAllBelow<Drawable>(hidden: true))
            if (toolOrders.TryGetValue(drawable, out var order))
                drawable.OwnOrder = order;
    }

    /// <summary>Shows the level as it was in the beginning, over what has become of it.</summary>
    public void ResetAllNormals()
    {
        var copy = template.Make(gameObject.Parent);
        foreach (var drawable in copy.GetAllBelow<Drawable>(hidden: true))
            drawable.OwnOrder = (drawable.OwnOrder ?? 0) + OrderOfCopy;
        copy.Find("Camera")!.ActiveSelf = false;
        InitMonos(copy);
    }

    /// <summary>Puts the tools back on the bench but for those that stay where they are.</summary>
    void ReturnTools(string[] stays)
    {
        var kept = stays.Select(gameObject.Find).ToList();
        foreach (var (tool, place) in toolPlaces)
        {
            if (kept.Contains(tool))
                continue;
            tool.CompleteTweens();
            tool.Rotation = place.Rotation;
            if (tool.IsActive && Vector3.Distance(tool.Position, place.Position) > 0.01f)
                tool.MoveToWorld(place.Position, ReturnSeconds);
            else
                tool.Position = place.Position;
        }
    }

    /// <summary>Brings a level to its beginning: all figures at rest, targets and tools out of sight.</summary>
    void InitMonos(SceneObject root)
    {
        foreach (var figure in root.GetAllBelow<Puppet>())
        {
            figure.MovesByItself = false;
            figure.Play(AtRest, blendOver: 0);
        }
        foreach (var row in Steps.Select(static step => step.Config))
        {
            root.Find(row.target)!.ActiveSelf = false;
            if (row.toolPath != "" && root.Find(row.toolPath) is { } tool)
                PutAway(tool, isOwn: root == gameObject);
        }
    }

    void PutAway(SceneObject tool, bool isOwn)
    {
        tool.ActiveSelf = false;
        if (!isOwn || !toolPlaces.TryAdd(tool, (tool.Position, tool.Rotation)))
            return;
        foreach (var drawable in tool.GetAllBelow<Drawable>(hidden: true))
            toolOrders[drawable] = drawable.OwnOrder ?? 0;
    }
}
