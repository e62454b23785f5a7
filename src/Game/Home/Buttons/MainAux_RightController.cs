/// <summary>All buttons on both sides of the screen.</summary>
public class MainAux_RightController : MainAuxController, IPictured
{
    /// <summary>A day on which all is offered that there can be.</summary>
    public static IEnumerable<Moment> Moments =>
    [
        new("home-buttons", static () =>
        {
            foreach (var button in UIHomeMainController.mainController!.GetItem(Group)!.Children.SelectMany(static side => side.Children))
                button.ActiveSelf = true;
        }) { Settles = 0.2 },
    ];

    protected override void Created() => Take(Group);
}
