/// <summary>The hens on the table over the board. A dot says that a full stage waits to be emptied.</summary>
public class MergeEaster : MergeStageTile
{
    readonly EventListeners events = new();

    static EasterModel Model => EasterModel.Instance;

    protected override IStageEvent Event => Model;
    protected override string LeftTime => Model.GetActivityLeftTimeString();

    public override void InitUI()
    {
        base.InitUI();
        Part<Label>("Lv").Text = $"{Shown?.Id}";
        Part("RedPoint").ActiveSelf = Model.IsHaveCanClaim();
    }

    protected override void Created()
    {
        base.Created();
        events.Add(EventEnum.EASTER_CLAIM, _ => InitUI());
    }

    protected override void Destroyed() => events.Clear();

    protected override void Open() => UIManager.Instance.OpenHomeWindow(UINameConst.UIEasterMain);

    protected override void ShowValue(int done, int all)
    {
        Part<Slider>("Slider").Value = (float)done / Math.Max(1, all);
        Part<Label>("Slider/Text").Text = Model.IsMax() ? LocalizationManager.Instance.GetLocalizedString("UI_common_max") : $"{Math.Max(0, done)}/{all}";
    }

    protected override void OnCounted(int wereFull, int areFull, Action? callBack)
    {
        if (wereFull < areFull)
            InitUI();
        callBack?.Invoke();
    }
}
