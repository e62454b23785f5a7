namespace MiniGame;

/// <summary>One finger rubs to and fro. The tool goes with it and takes away what it passes.</summary>
public sealed class AsmrState_Swipe_Single(AsmrLevel level, AsmrStep step)
    : AsmrState_ProcessBase(level, step, new AsmrInputHandler_Swipe_Single(), step.Config.requireValue * Layout.Width)
{
    Wiping wiping = null!;

    public override void OnEnter()
    {
        base.OnEnter();
        wiping = new(Level, Row);
        Level.PlayHandAnim("right_left", HintPlace);
    }

    public override void Update()
    {
        if (Runtime.Current.Input.WorldTouches is [{ IsDown: true } touch, ..])
        {
            var finger = AsmrInputHandler_Base.PlaceOf(touch, Level.camera);
            Tool?.Follow(finger);
            wiping.Rub(finger, touch.Phase == TouchPhase.Began);
        }
        base.Update();
    }

    protected override void ShowTip(bool show)
    {
        base.ShowTip(show);
        Level.ShowGuideHand(show, HintPlace);
    }
}
