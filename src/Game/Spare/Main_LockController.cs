/// <summary>A view that covers what the player cannot enter yet.</summary>
public class Main_LockController : SuperMainController
{
    public Image uiBgImage { get; private set; } = null!;

    public override void Show() => Object.ActiveSelf = true;
    public override void Hide() => Object.ActiveSelf = false;

    protected override void Created() => uiBgImage = GetItem<Image>("UIBg")!;
}
