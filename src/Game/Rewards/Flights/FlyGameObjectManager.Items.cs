/// <summary>This part flies things of the board. Without a pool for them, callbacks come at once.</summary>
public partial class FlyGameObjectManager
{
    const float IntoBoxSeconds = 0.8f, IntoBoxScale = 0.7f;

    /// <summary>Up to ten of a thing, one after the other, into the reward box, in which they lie already.</summary>
    /// <param name="delayTime">Seconds between two of them.</param>
    public void FlyCurrency(int mergeId, int rewardNum, Vector3 srcPos, float time, bool showEffect, float delayTime = 0.3f, Action? action = null)
    {
        if (rewardNum < 1 || SpawnItem(mergeId, srcPos) is not { } model)
        {
            action?.Invoke();
            return;
        }
        var (box, count) = (RewardBox(), Math.Min(rewardNum, MostIcons));
        for (var i = 0; i < count; i++)
        {
            var isLast = i == count - 1;
            FlyObject(model, srcPos, box?.Position ?? Vector3.Zero, showEffect, time, delayTime * i, () =>
            {
                WelcomeInBox(box);
                if (isLast)
                    action?.Invoke();
            });
        }
        ObjectPoolManager.Instance.DeSpawn(ObjectPoolName.MergeItem, model);
    }

    /// <summary>From a cell of the board, in an arc that grows and shrinks, to whatever needs the thing.</summary>
    public void FlyObject(int index, int mergeId, Vector3 srcPos, SceneObject target, float flyTime, Action? flyEndCall = null)
    {
        if (SpawnItem(mergeId, srcPos) is not { } item)
        {
            flyEndCall?.Invoke();
            return;
        }
        var side = (MergeMainController.Instance?.MergeBoard.GridSize ?? Vector2.Zero) / Sprite.UnitsPerWorldUnit / 2;
        // In the last column there is little room to the right.
        if (index % MergeManager.BOARD_WIDTH == MergeManager.BOARD_WIDTH - 1)
            side.X /= 4;
        var (bend, goal) = (srcPos + new Vector3(side, 0), target.Position);
        item.LocalScale = new(0.8f);
        new Sequence()
            .Then(item.ScaleTo(1.5f, flyTime / 2).Ease(Ease.Linear))
            .Then(item.ScaleTo(0.9f, flyTime / 2).Ease(Ease.Linear))
            .At(0, item.MoveAlongWorld(Curve.Smooth(srcPos, bend, Towards(bend, goal, 1), goal), flyTime).Ease(Ease.CubicIn))
            .WhenDone(() => Land(item, flyEndCall));
    }

    /// <summary>Shows how a thing gets into the reward box, in which it lies already.</summary>
    public void FlyIntoRewardBox(int mergeId, Vector3 srcPos, Action? flyEndCall = null)
    {
        var box = RewardBox();
        FlyStraight(mergeId, srcPos, box?.Position ?? Vector3.Zero, IntoBoxSeconds, destScale: IntoBoxScale, showTrail: true, flyEndCall: () =>
        {
            WelcomeInBox(box);
            flyEndCall?.Invoke();
        });
    }

    /// <summary>One thing, however many there are, from the middle of the screen to where it is kept, or to another place.</summary>
    public void ItemFlyLogic(ResData resData, Action? flyEndCall, SceneObject? targetTransform = null)
    {
        if (SpawnItem(resData.id, EffectRoot.Position) is not { } item)
        {
            flyEndCall?.Invoke();
            return;
        }
        var target = targetTransform ?? (resData.id == (int)UserData.ResourceId.Asmr ? UIHomeMainController.mainController?.GameTransform : RewardBox());
        var (trail, glow) = (SpawnGameObject(item, ObjectPoolName.CommonTrail), SpawnGameObject(item, ObjectPoolName.CommonBgEffect));
        glow?.PutFirst();
        FlyHome(item, target, () =>
        {
            ObjectPoolManager.Instance.DeSpawn(ObjectPoolName.CommonTrail, trail);
            ObjectPoolManager.Instance.DeSpawn(ObjectPoolName.CommonBgEffect, glow);
            Land(item, flyEndCall);
        });
    }

    /// <summary>Straight to a point while it changes its size.</summary>
    public void FlyObject(int mergeId, Vector3 srcPos, Vector3 destPos, float time, float srcScale = 1, float destScale = 0.5f, Action? flyEndCall = null) =>
        FlyStraight(mergeId, srcPos, destPos, time, srcScale, destScale, flyEndCall);

    /// <summary>To another thing after a while, with a trail and a glow if wanted.</summary>
    public void FlyObject(int mergeId, Vector3 srcPos, SceneObject target, float delay, float time, Action? flyEndCall = null,
        bool showEffect = false, float srcScale = 1, float destScale = 0.5f, bool showBgEffect = false) =>
        FlyStraight(mergeId, srcPos, target.Position, time, srcScale, destScale, flyEndCall, delay, showEffect, showBgEffect);

    void FlyStraight(int mergeId, Vector3 from, Vector3 to, float time, float srcScale = 1, float destScale = 1,
        Action? flyEndCall = null, float delay = 0, bool showTrail = false, bool showGlow = false)
    {
        if (SpawnItem(mergeId, from) is not { } item)
        {
            flyEndCall?.Invoke();
            return;
        }
        var trail = showTrail ? SpawnGameObject(item, ObjectPoolName.CommonTrail) : null;
        var glow = showGlow ? SpawnGameObject(item, ObjectPoolName.CommonBgEffect) : null;
        glow?.PutFirst();
        item.LocalScale = new(srcScale);
        new Sequence().ThenWait(delay)
            .Then(item.MoveToWorld(to, time).Ease(Ease.CubicIn))
            .With(item.ScaleTo(destScale, time))
            .WhenDone(() =>
            {
                ObjectPoolManager.Instance.DeSpawn(ObjectPoolName.CommonTrail, trail);
                ObjectPoolManager.Instance.DeSpawn(ObjectPoolName.CommonBgEffect, glow);
                Land(item, flyEndCall);
            });
    }

    /// <summary>Rests for a moment, draws back a little and is gone.</summary>
    void FlyHome(SceneObject thing, SceneObject? target, Action landed, float delay = 0) =>
        new Sequence().ThenWait(0.4f)
            .Then(thing.ScaleTo(0.6f, 0.6f))
            .With(thing.MoveToWorld(UIHomeMainController.RestOf(target), 0.6f).Ease(Ease.BackIn))
            .Delay(delay)
            .WhenDone(() =>
            {
                WelcomeInBox(target);
                landed();
            });

    SceneObject? SpawnItem(int mergeId, Vector3 position)
    {
        if (SpawnGameObject(EffectRoot, ObjectPoolName.MergeItem) is not { } item)
            return null;
        item.Position = position;
        item.Find("Icon")!.Get<Image>()!.Sprite = UserData.GetResourceIcon(mergeId, UserData.ResourceSubType.Big);
        return item;
    }

    /// <summary>The reward box on the board, or in the village the button that leads there.</summary>
    static SceneObject? RewardBox() =>
        MergeMainController.Instance is { IsActive: true } board ? board.ShowRewardBox() : UIHomeMainController.mainController?.MainPlayTransform;

    /// <summary>Something has arrived in the reward box, which tells what it holds now.</summary>
    void WelcomeInBox(SceneObject? box)
    {
        EventDispatcher.Instance.DispatchEventImmediately(MergeEvent.MERGE_REWARD_REFRESH);
        EventDispatcher.Instance.DispatchEventImmediately(MergeEvent.ZIRERAR_MERGE_REWARD_REFRESH);
        if (!box.Exists())
            return;
        PlayHintStarsEffect(box.Position);
        box.Get<Animator>()?.Play("shake");
    }

    static void Land(SceneObject item, Action? flyEndCall)
    {
        ObjectPoolManager.Instance.DeSpawn(ObjectPoolName.MergeItem, item);
        flyEndCall?.Invoke();
    }
}
