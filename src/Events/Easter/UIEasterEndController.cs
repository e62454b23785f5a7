/// <summary>Spring is over. However the player leaves, he gets what is in the painted eggs that he has not opened.</summary>
public class UIEasterEndController : EventWindow, IPopsUp, ISampled
{
    StorageEaster run = new();

    public override WindowInfo? Info => new(UIWindowLayer.Normal);

    public static bool CanShowUI() => EasterModel.Instance.EndedRun() is { } run && UIManager.Instance.OpenHomeWindow(UINameConst.UIEasterEnd, run) != null;

    public override void AnimCloseWindow(Action? closeCall = null)
    {
        var left = EasterModel.Instance.End(run);
        base.AnimCloseWindow(() =>
        {
            EasterMainCell.Fly(left, Vector3.Zero);
            if (SceneFsm.mInstance.GetCurrSceneType() == StatusType.Game)
                MergeManager.Instance.TakeBackThings();
            closeCall?.Invoke();
        });
    }

    protected override void PrivateAwake() => BindEvent("Root/Button", action: _ => AnimCloseWindow());

    /// <summary>Takes the <see cref="StorageEaster"/> of the run that is over.</summary>
    protected override void OnOpenWindow(params object?[] objs) => run = objs is [StorageEaster ended] ? ended : run;

    public static void OpenSample()
    {
        EasterSample.Begin();
        UIManager.Instance.OpenHomeWindow(UINameConst.UIEasterEnd, EasterModel.Instance.Record);
    }
}
