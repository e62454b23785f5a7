/// <summary>The moon is full, and she pays every pearl twice.</summary>
public class UIPopupMermaidDoubleController : EventWindow, IPopsUp, ISampled
{
    static MultipleScoreModel Moon => MultipleScoreModel.Instance;

    /// <summary>How many times she pays now.</summary>
    public static int Multiple => Moon.GetMultiple(MultipleScoreModel.InfluenceFuncType.Mermaid);

    public static bool CanShowUI() => MermaidModel.Instance is { IsExchangeAll: false } river && river.IsOpened() && Multiple > 1 && UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupMermaidDouble) != null;

    protected override void PrivateAwake()
    {
        BindEvent("Root/Button", action: _ => ToBoard());
        Repeat(nameof(Moon), 0, 1, () => GetItem<Label>("Root/TimeGroup/TimeText").Text = Moon.GetActiveTime());
    }

    public static void OpenSample()
    {
        RiverSample.Begin();
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupMermaidDouble);
    }
}
