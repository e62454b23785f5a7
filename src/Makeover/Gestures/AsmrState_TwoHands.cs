namespace MiniGame;

/// <summary>What takes two hands. The second one is Robin's: it is there as soon as a finger is down, opposite the target.</summary>
public abstract class AsmrState_TwoHands(AsmrLevel level, AsmrStep step, AsmrInputHandler_Process handler, float goal) : AsmrState_ProcessBase(level, step, handler, goal)
{
    public override void Update()
    {
        var input = Runtime.Current.Input;
        if (AsmrInputHandler_Base.TouchEnd)
            input.SecondFinger = Level.camera.ToScreen(Targets[0].Collider.Object.Position).AsVector2();
        Level.ShowOtherHand(input.WorldTouches is [_, { IsDown: true } other] ? Level.camera.ToWorld(new(other.Position, 0)).AsVector2() : null);
        base.Update();
    }

    public override void OnExit()
    {
        base.OnExit();
        Level.ShowOtherHand(null);
        Runtime.Current.Input.SecondFinger = null;
    }
}

/// <summary>Two fingers go apart and together.</summary>
public sealed class AsmrState_Swipe_Double(AsmrLevel level, AsmrStep step)
    : AsmrState_TwoHands(level, step, new AsmrInputHandler_Swipe_Double(), step.Config.requireValue * Layout.Width)
{
    public override void OnEnter()
    {
        base.OnEnter();
        Level.PlayHandAnim("loop2", HintPlace);
    }

    protected override void ShowTip(bool show)
    {
        base.ShowTip(show);
        Level.ShowGuideHand(show, HintPlace);
    }
}

/// <summary>Two fingers press and stay, while a ring closes around what they hold.</summary>
public sealed class AsmrState_LongPress_Double(AsmrLevel level, AsmrStep step)
    : AsmrState_TwoHands(level, step, new AsmrInputHandler_LongPress(), step.Config.requireValue)
{
    public override void Update()
    {
        Level.ShowRing(AsmrInputHandler_Base.TouchEnd ? null : Progress, Targets[0].Collider.Object.Position.AsVector2());
        base.Update();
    }

    public override void OnExit()
    {
        base.OnExit();
        Level.ShowRing(null);
    }

    protected override void ShowTip(bool show)
    {
        base.ShowTip(show);
        Level.ShowDoubleHand(show, HintPlace);
    }
}
