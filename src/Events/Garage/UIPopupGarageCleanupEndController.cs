/// <summary>Tells how a run ended: with a full garage, or because the time was over.</summary>
public class UIPopupGarageCleanupEndController : EventWindow, IPopsUp, ISampled
{
    public static bool CanShowUI() =>
        GarageCleanupModel.Instance.EndedRun() is { } run && UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupGarageCleanupEnd, run) != null;

    protected override void PrivateAwake() => BindEvent("Root/Button", action: _ => AnimCloseWindow());

    protected override void OnOpenWindow(params object?[] objs)
    {
        if (objs is not [StorageGarageCleanup run, ..])
            return;
        run.IsActivityEnd = true;
        GetItem<LocalizeText>("Root/BGGroup/Text (1)").SetTerm(GarageCleanupModel.IsActivityFinish(run) ? "ui_cleanup_desc14" : "ui_cleanup_desc9");
        for (var i = 0; i < GetItem("Root/Band")!.Children.Count; i++)
            GetItem("Root/Band")!.Children[i].ActiveSelf = run.Level > i;
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventGarageCleanEndData, $"{GarageCleanupModel.GetRevealNum(run)}");
    }

    public static void OpenSample()
    {
        GarageSample.Begin();
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupGarageCleanupEnd, GarageCleanupModel.Instance.Record);
    }
}
