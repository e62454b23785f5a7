/// <summary>What lies behind and under the board: the usual backgrounds, or those of an event.</summary>
public partial class MergeMainController
{
    static readonly (string Usual, string End)[] backgrounds =
        [("BG/Normal", "BG"), ("Root/TaskList/BG/Normal", "TaskListBG"), ("Root/Board/BG/Normal", "BoardBG"), ("Root/Board/Main/BG/Normal", "BoardMainBG")];

    /// <summary>Those that were made for an event, by their templates.</summary>
    readonly Dictionary<string, SceneObject> scenery = [];

    /// <summary>Shows the backgrounds of the day. Those of an event are made when they are first needed.</summary>
    void UpdateBgGroup()
    {
        foreach (var made in scenery.Values)
            made.ActiveSelf = false;
        var folder = BoardScenery.Instance.Current;
        foreach (var (path, end) in backgrounds)
        {
            var usual = GetItem(path)!;
            usual.ActiveSelf = folder == null;
            if (folder != null)
                SceneryOf($"{folder}/{Path.GetFileName(folder)}{end}", usual.Parent!).ActiveSelf = true;
        }
    }

    SceneObject SceneryOf(string template, SceneObject parent)
    {
        if (!scenery.TryGetValue(template, out var made))
        {
            made = scenery[template] = ResourcesManager.Instance.LoadResource<Template>(template)!.Make(parent);
            made.Name = Path.GetFileName(template);
        }
        return made;
    }
}
