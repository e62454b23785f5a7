/// <summary>All buttons on both sides of the screen.</summary>
public class MainAux_RightController : MainAuxController
{
    protected override void Created() => Take(Group);
}
