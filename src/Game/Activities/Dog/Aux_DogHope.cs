/// <summary>The village's button to Biscuit's event.</summary>
public class Aux_DogHope : Aux_ItemBase
{
    static DogHopModel Model => DogHopModel.Instance;

    public override bool IsOpen => Model.IsOpenActivity() && !Model.StorageDogHope.IsShowEndView;

    protected override string Label => Model.GetActivityLeftTimeString();
    protected override bool LooksWhileHidden => true;

    protected override void OnButtonClick() => Open(Model.CanShowStartView() ? UINameConst.UIDogStart : UINameConst.UIDogMain);
}
