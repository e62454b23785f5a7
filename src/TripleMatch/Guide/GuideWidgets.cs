namespace OutsideGuide;

/// <summary>What lessons are shown with. It lies over all windows of this game and is made once.</summary>
public sealed class GuideWidgets
{
    /// <summary>Windows are drawn below this.</summary>
    internal const int Order = 900;

    const string Folder = "TMatch/Guide/Prefabs/";

    readonly SceneObject root = new("GuideRoot", TMatch.UIRoot.Instance.mRoot) { Layer = Interface.Layer };
    readonly List<GuideArrow> arrows = [];

    /// <param name="touched">Hears of every touch on the darkness.</param>
    public GuideWidgets(Action<GuideTouchMaskEnum, UiEventKind, SceneObject?> touched)
    {
        root.MakeRect().Stretch();
        root.Add<Canvas>().Order = Order;
        (Mask, NpcSay, Tip) = (Make<GuideMask>(), Make<GuideNpcSay>(), Make<GuideTip>());
        if (Mask != null)
            Mask.OnTouchMaskEvent = touched;
    }

    /// <summary>These are null, after a line in the log, without their templates: a lesson then does without.</summary>
    public GuideMask? Mask { get; }
    public GuideNpcSay? NpcSay { get; }
    public GuideTip? Tip { get; }

    /// <summary>One that points at nothing yet.</summary>
    public GuideArrow? FreeArrow()
    {
        var free = arrows.Find(arrow => !arrow.IsShow()) ?? Make<GuideArrow>();
        if (free != null && !arrows.Contains(free))
            arrows.Add(free);
        return free;
    }

    public void HideArrow()
    {
        foreach (var arrow in arrows)
            arrow.Hide();
    }

    public void Hide()
    {
        Mask?.Hide();
        HideArrow();
        NpcSay?.Hide();
        Tip?.Hide();
    }

    T? Make<T>() where T : GuideGraphicBase, new()
    {
        var path = Folder + typeof(T).Name;
        if (ResourcesManager.Instance.LoadResource<Template>(path)?.Make(root) is not { } made)
        {
            Log.Error(typeof(T).Name + " prefab is null,cannot Instantiate " + path);
            return null;
        }
        if (typeof(T) != typeof(GuideMask))
            made.GetOrAdd<Canvas>().Above = GuideMask.Height;
        var widget = made.Add<T>();
        made.ActiveSelf = false;
        return widget;
    }
}
