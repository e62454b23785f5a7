/// <summary>A level of the tree: its number, and the rewards that lie on its plank until the monkey throws them down.</summary>
public class ClimbTreeRewardItem : Component
{
    const int InFixedPlaces = 3;
    const float GrowSeconds = 0.5f, FlySeconds = 0.5f, GrownScale = 1.3f, FlownScale = 0.3f;

    /// <summary>Where the monkey sits.</summary>
    public SceneObject Point => Part("Point");

    public void Init(List<ResData> rewards, bool isReached, int level)
    {
        var hasPlaces = rewards.Count == InFixedPlaces;
        Part("Lv/Normal/Text").Get<Label>()!.Text = Part("Lv/Finish/Text").Get<Label>()!.Text = $"{level}";
        Part("ItemGroup").ActiveSelf = !hasPlaces && !isReached;
        Part("ItemGroupStatic").ActiveSelf = hasPlaces && !isReached;
        Part(hasPlaces ? "ItemGroupStatic" : "ItemGroup").ShowRows(rewards, EventWindow.Show);
        ShowReached(isReached);
    }

    /// <summary>The rewards, which the player has already, fly to the monkey.</summary>
    public IEnumerator PerformCollectReward()
    {
        ShowReached(isReached: true);
        Tween? last = null;
        foreach (var icon in new[] { Part("ItemGroup"), Part("ItemGroupStatic") }.Where(static group => group.ActiveSelf).SelectMany(static group => group.Children).Where(static icon => icon.ActiveSelf))
        {
            var flying = icon.CopyLooks(Object, Placing.KeepWorld);
            last = flying.ScaleTo(GrownScale, GrowSeconds).Ease(Ease.Linear).WhenDone(() => Fly(flying));
        }
        Part("ItemGroup").ActiveSelf = Part("ItemGroupStatic").ActiveSelf = false;
        yield return last;
        yield return Wait.Seconds(FlySeconds);
    }

    void Fly(SceneObject icon)
    {
        icon.ScaleTo(FlownScale, FlySeconds).Ease(Ease.Linear);
        icon.MoveToWorld(Point.Position, FlySeconds).Ease(Ease.Linear).WhenDone(() =>
        {
            FlyGameObjectManager.Instance.PlayHintStarsEffect(Point.Position);
            ShakeManager.Instance.ShakeLight();
            icon.Destroy();
        });
    }

    void ShowReached(bool isReached) => (Part("Lv/Finish").ActiveSelf, Part("Lv/Normal").ActiveSelf) = (isReached, !isReached);

    SceneObject Part(string path) => Object.NeededPart(path, nameof(ClimbTreeRewardItem))!;
}
