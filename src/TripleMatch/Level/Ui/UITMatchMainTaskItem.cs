namespace TMatch;

/// <summary>The card of a wanted thing, with how many are still to be found.</summary>
public sealed class UITMatchMainTaskItem
{
    const float MoveSeconds = 0.1f, TurnSeconds = 0.2f;

    readonly Label text;

    public UITMatchMainTaskItem(SceneObject card, ItemRow thing, int count)
    {
        (obj, itemCfg) = (card, thing);
        text = card.Find("Text")!.Get<Label>()!;
        card.Find("Icon")!.Get<Image>()!.Sprite = Runtime.Current.Assets.Sprite($"ThingsAtlas/{thing.prefabName}");
        card.LocalPosition = card.LocalPosition with { X = Width / 2 };
        // The first card lies on top of the others, which come out from under it.
        card.PutFirst();
        card.ActiveSelf = true;
        SetCount(count);
    }

    public SceneObject obj { get; }
    public ItemRow itemCfg { get; }
    public int cnt { get; private set; }
    public float Width => obj.Rect!.Width;

    public void SetCount(int count)
    {
        cnt = count;
        text.Text = $"{count}";
    }

    /// <summary>Goes to its place and turns round.</summary>
    public void DoMoveAndShowTransationAni(float targetPosX, int index)
    {
        obj.LocalScale = new(index == 0 ? 1.1f : 1);
        new Sequence()
            .Then(index == 0 ? obj.ScaleTo(1, MoveSeconds) : obj.MoveXTo(targetPosX, MoveSeconds).Ease(Ease.Linear))
            .Then(obj.ScaleTo(new Vector3(0.1f, 1, 1), TurnSeconds))
            .Then(() => obj.Find("BackBg")!.ActiveSelf = false)
            .Then(obj.ScaleTo(1, TurnSeconds));
    }

    public void RefreshPos(float targetPosX) => obj.MoveXTo(targetPosX, MoveSeconds);

    /// <summary>Jumps and is gone.</summary>
    public async Task Destory()
    {
        await obj.Get<Animator>()!.Play("disappear");
        if (obj.Exists())
            obj.Destroy();
    }
}
