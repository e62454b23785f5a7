/// <summary>The village's button to a box of stars. There is none, so it stays away.</summary>
public sealed class Aux_StarBoxMono : Aux_ItemBase
{
    public override bool IsOpen => false;

    protected override void OnButtonClick() { }
}
