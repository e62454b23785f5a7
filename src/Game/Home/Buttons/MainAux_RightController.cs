/// <summary>All buttons on both sides of the screen.</summary>
public class MainAux_RightController : MainAuxController, IPictured
{
    /// <summary>A day on which all is offered that there can be.</summary>
    public static IEnumerable<Moment> Moments =>
    [
        new("home-buttons", static () =>
        {
            foreach (var button in UIHomeMainController.mainController!.GetItem(Group)!.GetAllBelow<Aux_ItemBase>(hidden: true))
                button.Object.ActiveSelf = true;
        }) { Settles = 0.2 },
    ];

    protected override void Created()
    {
        var original = GetItem(Group + "/LeftGroup/EventButton")!;
        foreach (var button in Features.All.SelectMany(static feature => feature.Buttons))
        {
            var made = original.Copy(original.Parent);
            made.Name = button.Name;
            made.SiblingIndex = original.SiblingIndex;
            made.Find("Icon")!.Get<Image>()!.Sprite = Runtime.Current.Assets.Sprite(button.Icon.Contains('/') ? button.Icon : $"CoomonAtlas/{button.Icon}");
            made.Find("Text")!.GetOrAdd<LocalizeText>().SetTerm(button.Title);
            button.Add(made);
            made.ActiveSelf = true;
        }
        Take(Group);
    }
}
