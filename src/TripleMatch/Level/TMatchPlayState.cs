namespace TMatch;

public sealed record TMatchPlayStateParam : TMatchStateParam;

/// <summary>The player takes things: what lies under the finger when that is lifted.</summary>
public sealed class TMatchPlayState : TMatchBaseState
{
    /// <summary>How long a thing flies to the bench.</summary>
    const float FlightSeconds = 0.2f;

    /// <summary>Who closes a pop-up with two quick touches takes nothing with the second one.</summary>
    const float SecondTouch = 0.25f;

    readonly EventListeners events = new(EventDispatcher.Instance);
    TMatchBaseItem? hitItem;
    double restsUntil;

    public TMatchStateType Type => TMatchStateType.Play;

    public Task Enter(TMatchStateParam param)
    {
        events.Add(EventEnum.TMATCH_GAME_WIN, _ => Finish());
        events.Add(EventEnum.TMATCH_GAME_FAIL, _ => Finish());
        EventDispatcher.Instance.DispatchEvent(EventEnum.TMATCH_GAME_START);
        return Task.CompletedTask;
    }

    public void Update(float deltaTime)
    {
        if (TMatchSystem.LevelController.LevelStateData.pause)
            restsUntil = Time.RealSeconds + SecondTouch;
        if (Time.RealSeconds < restsUntil || DecoGuideManager.Instance.IsRunning || Runtime.Current.Input.WorldTouches is not [var touch, ..] || touch.Phase == TouchPhase.Cancelled)
        {
            Aim(null);
            return;
        }
        if (touch.IsDown)
            Aim(TMatchItemSystem.Instance.FindItem(TMatchEnvSystem.Instance.Camera.RayThrough(touch.Position)));
        else if (hitItem is { } item)
            Take(item);
    }

    public Task Exit()
    {
        Aim(null);
        events.Clear();
        return Task.CompletedTask;
    }

    void Aim(TMatchBaseItem? item)
    {
        if (item is not { OperState: TMatchBaseItem.OperStateType.Scene })
            item = null;
        if (item != hitItem)
            hitItem?.UnPick();
        hitItem = item;
        hitItem?.Pick();
    }

    void Take(TMatchBaseItem item)
    {
        Aim(null);
        if (item.OperState != TMatchBaseItem.OperStateType.Scene)
            return;
        AudioSysManager.Instance.PlaySound("Yx_Botton_tip");
        TMatchCollectorSystem.Instance.Collect([item], hit: true, effect: false, FlightSeconds, Ease.QuadOut);
    }

    static void Finish() => EventDispatcher.Instance.DispatchEvent(new TMatchGameChangeStateEvent(TMatchStateType.Finish, new TMatchPlayStateParam()));
}
