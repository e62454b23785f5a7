/// <summary>Brings its object from where it began to another one, which may move.</summary>
public class AnimCurvePlayer : Component
{
    const float Near = 0.05f;

    Vector3 initiallyPosition;
    float playTimer;

    /// <summary>How the way is shared out over the time.</summary>
    [Field] public Ease TimeAnimationCurve { get; set; } = Ease.Linear;

    [Field] public float seconds { get; set; } = 1;
    [Field] public SceneObject? targetTransform { get; set; }

    /// <summary>Set it to begin; it is false again on arrival.</summary>
    [Field] public bool isPlay { get; set; }

    protected override void Started()
    {
        initiallyPosition = Object.Position;
        isPlay = false;
    }

    protected override void Updated()
    {
        if (!isPlay || !targetTransform.Exists())
        {
            playTimer = 0;
            return;
        }
        playTimer += Time.Delta;
        var goal = targetTransform.Position;
        var part = Vector3.Distance(goal, initiallyPosition) > Near ? Math.Clamp(TimeAnimationCurve.At(MathF.Min(1, playTimer / seconds)), 0, 1) : 1;
        Object.Position = Vector3.Lerp(initiallyPosition, goal, part);
        isPlay = part < 1;
    }
}
