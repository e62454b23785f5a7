/// <summary>The village's button to Biscuit's event.</summary>
public class Aux_DogHope : Aux_ItemBase
{
    static DogHopModel Model => DogHopModel.Instance;

    public override bool IsOpen => Model.IsOpenActivity() && !Model.Record.IsShowEndView;

    protected override string Label => Model.GetActivityLeftTimeString();
    protected override bool LooksWhileHidden => true;

    protected override void OnButtonClick()
    {
        AudioManager.Instance.PlaySound(UISoundConst.Click);
        DogFeature.Open();
    }
}
