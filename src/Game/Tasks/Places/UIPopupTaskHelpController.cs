/// <summary>Tells what an area is, and leads to its first open place.</summary>
public class UIPopupTaskHelpController : UIWindowController, ISampled
{
    DecoNode? first;

    /// <summary>Back to the list of places.</summary>
    public override void ClickUIMask() => AnimCloseWindow(static () => UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupTask));

    protected override void PrivateAwake() =>
        BindClick("Root/Button", _ => AnimCloseWindow(first == null ? null : () => UIPopupTaskController.WayTo(first)));

    /// <summary>Takes the area and, if the player can go there, its places.</summary>
    protected override void OnOpenWindow(params object?[] objs)
    {
        first = (objs.ElementAtOrDefault(1) as IReadOnlyList<DecoNode>)?.FirstOrDefault();
        if (objs is not [DecoArea { Config: var row }, ..])
            return;
        GetItem<LocalizeText>("Root/BGGroup/Title/Text").SetTerm(row.areaName);
        GetItem<LocalizeText>("Root/Text").SetTerm(row.areaDesc);
        UIPopupTaskController.ShowPicture(GetItem("Root/BGGroup/Image")!, CommonUtils.LoadAreaIconSprite(row.icon));
    }

    public static void OpenSample() => UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupTaskHelp, DecoManager.Instance.FindArea(101), null);
}
