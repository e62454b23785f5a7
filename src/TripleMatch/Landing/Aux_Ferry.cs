namespace TMatch;

/// <summary>The village's button to the ferry.</summary>
public sealed class Aux_Ferry : Aux_ItemBase
{
    public override bool IsOpen => TMatchModel.Instance.IsUnlock();

    protected override bool LooksWhileHidden => true;

    protected override void Started() => UpdateUI();

    protected override void OnButtonClick()
    {
        AudioManager.Instance.PlayBtnTap();
        TMatchModel.Instance.Enter();
        GuideSubSystem.Instance.FinishCurrent(GuideTargetType.MatchPlay);
    }
}
