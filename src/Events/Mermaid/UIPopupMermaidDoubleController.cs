/// <summary>The moon is full, and she pays every pearl twice.</summary>
public class UIPopupMermaidDoubleController : UIWindowController, IPopsUp, ISampled
{
    const string coolTimeKey = "UIPopupMermaidDouble";

    static MultipleScoreModel Moon => MultipleScoreModel.Instance;

    /// <summary>How many times she pays now.</summary>
    public static int Multiple => Moon.GetMultiple(MultipleScoreModel.InfluenceFuncType.Mermaid);

    public static bool CanShowUI()
    {
        var coolings = CoolingTimeManager.Instance;
        if (!MermaidModel.Instance.IsOpened() || Multiple < 2 || coolings.IsCooling(CoolingTimeManager.CDType.OtherDay, coolTimeKey))
            return false;
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupMermaidDouble);
        coolings.UpdateCoolTime(CoolingTimeManager.CDType.OtherDay, coolTimeKey, CommonUtils.GetTimeStamp());
        return true;
    }

    protected override void PrivateAwake()
    {
        BindEvent("Root/Button", action: _ => AnimCloseWindow());
        Repeat(nameof(Moon), 0, 1, () => GetItem<Label>("Root/TimeGroup/TimeText").Text = Moon.GetActiveTime());
    }

    public static void OpenSample()
    {
        RiverSample.Begin();
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupMermaidDouble);
    }
}
