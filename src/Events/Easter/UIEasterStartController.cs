/// <summary>Announces the egg table. When there is paint, the player may begin, and gets a rabbit.</summary>
public class UIEasterStartController : EventInvitation<EasterModel>, ISampled
{
    const float BesideButton = 234;

    public override WindowInfo? Info => new(UIWindowLayer.Normal);

    protected override void PrivateAwake()
    {
        BindEvent("Root/Button", action: _ => Begin());
        UpdateTimeText();
        Repeat(nameof(UpdateTimeText), 1, 1, UpdateTimeText);
    }

    void UpdateTimeText()
    {
        var isPreheating = Model.IsPreheating();
        GetItem("Root/Button")!.ActiveSelf = !isPreheating;
        var time = GetItem("Root/TimeGroup")!.Rect!;
        time.AnchoredPosition = time.AnchoredPosition with { X = isPreheating ? 0 : BesideButton };
        GetItem<Label>("Root/TimeGroup/TimeText").Text = isPreheating ? Model.GetActivityPreheatLeftTimeString() : Model.GetActivityLeftTimeString();
        GetItem<LocalizeText>("Root/BGGroup/Text").SetTerm(isPreheating ? "ui_easter_bunny_desc" : "ui_easter_bunny_desc2");
    }

    void Begin()
    {
        var rabbit = Model.StartActivity();
        AnimCloseWindow(() =>
        {
            var table = UIManager.Instance.OpenHomeWindow(UINameConst.UIEasterMain);
            if (rabbit is { } id)
                FlyGameObjectManager.Instance.ItemFlyLogic(new(id, 1), null, table?.Object.Find("Root/ButtonGroup/GameButton"));
        });
    }

    public static void OpenSample()
    {
        EasterSample.Begin(hasStarted: false);
        UIManager.Instance.OpenHomeWindow(UINameConst.UIEasterStart);
    }
}
