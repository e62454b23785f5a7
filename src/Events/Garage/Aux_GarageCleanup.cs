/// <summary>The village's button to the garage.</summary>
public class Aux_GarageCleanup : Aux_ItemBase
{
    static GarageCleanupModel Model => GarageCleanupModel.Instance;

    public override bool IsOpen => Model.IsOpened();

    protected override string Label => Model.GetActivityLeftTimeString();
    protected override int News => Model.IsCanGet() ? 1 : 0;
    protected override bool LooksWhileHidden => true;

    protected override void OnButtonClick()
    {
        AudioManager.Instance.PlaySound(UISoundConst.Click);
        GarageFeature.Open();
    }
}
