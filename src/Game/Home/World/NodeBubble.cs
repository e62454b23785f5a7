namespace Decoration.Bubble;

/// <summary>A bubble over a place. A tap leads to the place. Bubbles are pooled, and each use binds one anew.</summary>
public abstract class NodeBubble : FollowTargetBase
{
    /// <summary>The place; set before the bubble shows.</summary>
    public DecoNode Node { get; private set; } = null!;

    /// <summary>Puts the bubble over a place, still hidden.</summary>
    public void BindNode(DecoNode node)
    {
        Node = node;
        Object.ActiveSelf = false;
    }

    protected override void Created() => Object.Get<Button>()!.Clicked += () => DecoManager.Instance.SelectNode(Node);

    /// <summary>The place's look, and with it its top, comes and goes while the bubble stays.</summary>
    protected override void LateUpdated()
    {
        FollowTarget(Node.Graphic.TipTransform);
        base.LateUpdated();
    }
}

/// <summary>Shows what a place still takes at which the player can go on. It is green as soon as there is enough.</summary>
public class SuggestBubbleController : NodeBubble
{
    public const string BUBBLE_PREFAB_PATH = "Prefabs/Home/UIWorldMainBubble";

    readonly EventListeners events = new();

    /// <summary>Lets the lesson about bubbles point at this one.</summary>
    public void BecomeGuideTarget() => GuideSubSystem.Instance.RegisterTarget(GuideTargetType.TouchBubble, Object, topLayer: [Object]);

    protected override void Created()
    {
        base.Created();
        BecomeGuideTarget();
        events.Add<WalletChanged>(_ => ShowReady());
    }

    protected override void Activated() => ShowReady();
    protected override void Destroyed() => events.Clear();

    void ShowReady()
    {
        if (Node == null)
            return;
        Object.Find("Root/Icon")!.Get<Image>()!.Sprite = Node.CostIcon;
        Object.Find("Root/Ready")!.ActiveSelf = Node.CanAfford;
    }
}

/// <summary>Marks where the next area begins that is still closed.</summary>
public class LockBubbleController : NodeBubble
{
    public const string BUBBLE_PREFAB_PATH = "Prefabs/Home/UIWorldMainBubbleLock";

    /// <summary>Lets the lock spring open.</summary>
    public IEnumerator PlayUnLockAnim()
    {
        AudioManager.Instance.PlaySound(UISoundConst.OpenOrClose);
        yield return Object.Find("Root")!.Get<Animator>()?.Play(UIAnimationConst.Appear);
    }
}
