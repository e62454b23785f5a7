/// <summary>Orders, places, chests: how the river is mended.</summary>
public class MermaidHelpController : UIWindowController
{
    protected override void PrivateAwake() => BindEvent("Root/Button", action: _ => AnimCloseWindow());
}
