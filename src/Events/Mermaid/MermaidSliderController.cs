/// <summary>One more place is mended: the bar fills, and a chest may have opened.</summary>
public class MermaidSliderController : UIWindowController, ISampled
{
    const string Board = "Root/Slider", Bar = Board + "/Slider";
    const float FillSeconds = 1.5f;

    static MermaidModel River => MermaidModel.Instance;

    public override WindowInfo? Info => new(UIWindowLayer.Normal);

    protected override void OnOpenWindow(params object?[] objs)
    {
        var (bar, glow, before) = (GetItem<Slider>(Bar), GetItem(Bar + "/Fill Area/Fill/VFX_Slider")!, River.GetExchangeCount - 1);
        bar.Maximum = River.GetExchangeRewards.Count;
        bar.Value = before;
        RiverChests.Show(GetItem(Board)!, before);
        glow.ActiveSelf = true;
        Tweens.Run(before, before + 1, FillSeconds, filled => bar.Value = filled).Of(this).WhenDone(() =>
        {
            glow.ActiveSelf = false;
            River.ClaimStateReward(static () => UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupMermaidMain));
            AnimCloseWindow();
        });
    }

    /// <summary>Who did not wait for the bar sees what was in the chest all the same.</summary>
    protected override void OnCloseWindow(bool destroy)
    {
        if (!SceneFsm.mInstance.IsHome)
            return;
        River.ClaimStateReward();
        EventDispatcher.Instance.DispatchEventImmediately(new NodeLeft());
    }

    public static void OpenSample()
    {
        RiverSample.Begin();
        UIManager.Instance.OpenHomeWindow(UINameConst.MermaidSlider);
    }
}
