using System.Numerics;
using GamePool;
using Gameplay;

/// <summary>This part flies things of the board. Without a pool for them, callbacks come at once.</summary>
public partial class FlyGameObjectManager
{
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

    /// <summary>Hops out of the bag or the reward box onto a cell.</summary>
    public void FlyObject(int mergeId, Vector3 oldPos, Vector3 newPos, float speed, Action? flyEndCall = null)
    {
        if (SpawnItem(mergeId, oldPos) is not { } item)
        {
            flyEndCall?.Invoke();
            return;
        }
        var (from, to) = (EffectRoot.PointToLocal(oldPos), EffectRoot.PointToLocal(newPos));
        var way = to - from;
        var reach = Math.Clamp(way.Length() / 80 + 3, 5, 10);
        var (near, settle) = (way.Length() > 0 ? to - Vector3.Normalize(way) * 60 / (11 - reach) : to, reach / 10 * 0.3f);
        item.LocalScale = Vector3.Zero;
        var smoke = item.Find("vfx_Smoke")!;
        new Sequence()
            .At(0, item.MoveAlong(Curve.Smooth(from, (from + near) / 2 + new Vector3(0, 80, 0), near), 0.5f))
            .At(0, item.ScaleTo(1.6f, 0.25f))
            .At(0.25f, item.ScaleTo(new Vector3(1.1f, 1, 1), 0.25f).WhenDone(() => smoke.ActiveSelf = true))
            .At(0.5f, item.MoveTo(to, settle).Ease(Ease.QuadOut))
            .At(0.5f, item.ScaleTo(1, settle).Ease(Ease.QuadOut))
            .Ease(Ease.QuadIn)
            .WhenDone(() =>
            {
                // The smoke stays for a moment; the board shows the thing itself now.
                var icon = item.Find("Icon")!;
                icon.ActiveSelf = false;
                After(0.5f, () =>
                {
                    icon.ActiveSelf = true;
                    Land(item, null);
                });
                flyEndCall?.Invoke();
            });
    }

    /// <summary>Straight to a point while it changes its size.</summary>
    public void FlyObject(int mergeId, Vector3 srcPos, Vector3 destPos, float time, float srcScale = 1, float destScale = 0.5f, Action? flyEndCall = null) =>
        FlyStraight(mergeId, srcPos, destPos, 0, time, flyEndCall, false, srcScale, destScale, false);

    /// <summary>To another thing after a while, with a trail and a glow if wanted.</summary>
    public void FlyObject(int mergeId, Vector3 srcPos, SceneObject target, float delay, float time, Action? flyEndCall = null, bool showEffect = false, float srcScale = 1, float destScale = 0.5f, bool showBgEffect = false) =>
        FlyStraight(mergeId, srcPos, target.Position, delay, time, flyEndCall, showEffect, srcScale, destScale, showBgEffect);

    void FlyStraight(int mergeId, Vector3 from, Vector3 to, float delay, float time, Action? flyEndCall, bool showTrail, float srcScale, float destScale, bool showGlow)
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

    SceneObject? SpawnItem(int mergeId, Vector3 position)
    {
        if (SpawnGameObject(EffectRoot, ObjectPoolName.MergeItem) is not { } item)
            return null;
        item.Position = position;
        item.Find("Icon")!.Get<Image>()!.Sprite = UserData.GetResourceIcon(mergeId, UserData.ResourceSubType.Big);
        item.Find("vfx_Smoke")!.ActiveSelf = false;
        return item;
    }

    static void Land(SceneObject item, Action? flyEndCall)
    {
        ObjectPoolManager.Instance.DeSpawn(ObjectPoolName.MergeItem, item);
        flyEndCall?.Invoke();
    }
}
