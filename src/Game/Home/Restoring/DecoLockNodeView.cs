/// <summary>Tells about the area that a place belongs to, while that is closed, and what opens it.</summary>
public class DecoLockNodeView : Component
{
    public void SetNodeData(DecoArea area)
    {
        Object.Find("Title/Text")!.GetOrAdd<LocalizeText>().SetTerm(area.Config.areaName);
        Object.Find("DescribeText")!.GetOrAdd<LocalizeText>().SetTerm(area.Config.areaDesc);
        var before = DecoWorld.AreaLib.Values.FirstOrDefault(other => other.Config.nextAreaId == area.Id);
        Object.Find("WayText")!.GetOrAdd<LocalizeText>().SetTerm(before == null ? "" : "ui_area_opens_after", LocalizationManager.Instance.GetLocalizedString(before?.Config.areaName ?? ""));
    }
}
