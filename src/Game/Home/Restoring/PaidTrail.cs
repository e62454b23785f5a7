/// <summary>What pays for a place flies there from the purse. Without a purse or a trail it has arrived at once.</summary>
public static class PaidTrail
{
    const float TrailSeconds = 0.8f;
    const float RestSeconds = 0.8f;

    /// <param name="parent">The window over which it flies.</param>
    public static IEnumerator Fly(string template, SceneObject? purse, SceneObject goal, SceneObject parent)
    {
        if (purse == null || ResourcesManager.Instance.LoadResource<Template>(template)?.Make(parent) is not { } trail)
            yield break;
        trail.Position = purse.Position;
        yield return trail.FlyTo(goal, new(TransformFly.getControlType(purse.Position, goal.Position, TransformFly.ControlType.Left), 0), TrailSeconds);
        FlyGameObjectManager.Instance.PlayHintStarsEffect(goal.Position);
        ShakeManager.Instance.ShakeLight();
        yield return Wait.Seconds(RestSeconds);
        trail.Destroy();
    }
}
