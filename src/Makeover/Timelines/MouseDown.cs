/// <summary>Finds what the player taps in a timeline level.</summary>
public class MouseDown : Component
{
    float totalTime;

    /// <summary>Seconds from one tap to the next.</summary>
    [Field] public float interval { get; set; } = 1;

    protected override void Updated()
    {
        totalTime += Time.Delta;
        if (totalTime < interval || ASMR.Model.Instance.TaskRuning || Runtime.Current.Input.WorldTouches is not [{ IsDown: true } touch, ..])
            return;
        totalTime = 0;
        var camera = DecoSceneRoot.Instance.mSceneCamera;
        Runtime.Current.Physics.Cast(camera.RayThrough(touch.Position), camera.Far - camera.Near)?.Object.Get<OperateTarget>()?.ExcuteTask();
    }
}
