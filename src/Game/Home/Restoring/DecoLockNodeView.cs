/// <summary>Tells about the area that a place belongs to, while that is closed.</summary>
public class DecoLockNodeView : Component
{
    public void SetNodeData(DecoArea area)
    {
        Object.Find("Title/Text")!.GetOrAdd<LocalizeText>().SetTerm(area.Config.areaName);
        Object.Find("DescribeText")!.GetOrAdd<LocalizeText>().SetTerm(area.Config.areaDesc);
        var help = Object.Find("HelpButton")!.Get<Button>()!;
        help.RemoveListeners();
        help.Clicked += () => UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupTaskHelp, area, null);
    }
}
