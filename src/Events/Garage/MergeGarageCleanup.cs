/// <summary>The garage on the table over the board: how full its shelf is, and whether something on the board belongs there.</summary>
public class MergeGarageCleanup : MergeEventTile
{
    static GarageCleanupModel Model => GarageCleanupModel.Instance;

    protected override string LeftTime => Model.GetActivityLeftTimeString();

    public override void InitUI()
    {
        var progress = Model.Record.IsShowStart ? Model.Progress : 0;
        var bar = Part<Slider>("Slider");
        bar.Value = bar.Maximum * progress / 100;
        Part<Label>("Slider/Text").Text = Utils.FormatPercent(progress / 100f);
        Part("RedPoint").ActiveSelf = Model.IsCanGet();
    }

    protected override void RefreshCountDown()
    {
        base.RefreshCountDown();
        InitUI();
    }

    protected override void Open() => GarageFeature.Open();
}
