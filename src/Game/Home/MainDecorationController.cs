/// <summary>Whether the player is restoring a place. Then touches do not move the village.</summary>
public enum DecoUIStatus { Hide, Normal, Decoration }

/// <summary>The view in which places are restored.</summary>
public class MainDecorationController : SuperMainController
{
    static readonly PerRuntime<MainDecorationController> instance = new();

    /// <summary>The view of the home window; null while there is none.</summary>
    public new static MainDecorationController? mainController => instance.Existing.Exists() ? instance.Existing : null;

    public DecoUIStatus Status { get; private set; } = DecoUIStatus.Normal;

    public override void Show() => Object.ActiveSelf = true;
    public override void Hide() => Object.ActiveSelf = false;

    protected override void Created() => instance.Existing = this;
}
