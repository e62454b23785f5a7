/// <summary>The merge scene lies under water while the mermaid's event runs.</summary>
public partial class MergeMainController
{
    const string MermaidFolder = "Prefabs/Activity/Mermaid/";

    static readonly (string Usual, string Mermaid)[] backgrounds =
    [
        ("BG/Normal", "MermaidBG"),
        ("Root/Board/BG/Normal", "MermaidBoardBG"),
        ("Root/Board/Main/BG/Normal", "MermaidBoardMainBG"),
    ];

    /// <summary>Shows the backgrounds of the day. Those of the mermaid are made when they are first needed.</summary>
    void UpdateBgGroup()
    {
        var isStart = MermaidModel.Instance.IsStart;
        foreach (var (usual, mermaid) in backgrounds)
        {
            var normal = GetItem(usual)!;
            var special = normal.Parent!.Find(mermaid);
            if (isStart && special == null)
            {
                special = ResourcesManager.Instance.LoadResource<Template>(MermaidFolder + mermaid)!.Make(normal.Parent);
                special.Name = mermaid;
            }
            normal.ActiveSelf = !isStart;
            if (special != null)
                special.ActiveSelf = isStart;
        }
    }
}
