/// <summary>This part flies copies of icons, and with them what the player earns to the currency bar.</summary>
public partial class FlyGameObjectManager
{
    const int MostIcons = 10;
    const float GrowSeconds = 0.3f;
    const float NumberScale = 0.65f;

    /// <summary>A copy of a thing grows beside a point of the world and flies in an arc to another one. A missing thing flies nowhere.</summary>
    public void FlyObject(SceneObject? target, Vector3 srcPos, Vector3 destPos, bool showEffect, float time = 0.5f, float delayTime = 0, Action? action = null, float scale = 0.8f)
    {
        var start = new Vector3(srcPos.X + Chance.Range(-0.5f, 0.5f), srcPos.Y + Chance.Range(-0.2f, 0.2f), 0);
        FlyObject(target, start, start + new Vector3(0.3f, -0.3f, 0), destPos, showEffect, time, delayTime, action, scale);
    }

    /// <summary>Like the flight without a control point, but exactly from the start and by way of that point.</summary>
    public void FlyObject(SceneObject? target, Vector3 srcPos, Vector3 controlPos, Vector3 destPos, bool showEffect,
        float time = 0.5f, float delayTime = 0, Action? action = null, float scale = 0.8f)
    {
        if (!target.Exists())
            return;
        (srcPos.Z, controlPos.Z, destPos.Z) = (0, 0, 0);
        var copy = target.CopyLooks(EffectRoot, Placing.Reset);
        copy.ActiveSelf = true;
        copy.LocalScale = Vector3.Zero;
        copy.Position = srcPos;
        var trail = showEffect ? SpawnGameObject(copy, ObjectPoolName.CommonTrail) : null;
        new Sequence().ThenWait(delayTime)
            .Then(copy.ScaleTo(scale, GrowSeconds))
            .Then(copy.MoveAlongWorld(Curve.Smooth(srcPos, controlPos, Towards(controlPos, destPos, 1), destPos), time).Ease(Ease.QuartIn))
            .WhenDone(() =>
            {
                ObjectPoolManager.Instance.DeSpawn(ObjectPoolName.CommonTrail, trail);
                copy.Destroy();
                action?.Invoke();
            });
    }

    /// <summary>Flies up to ten icons of a resource from a point of the world to the bar, whose amount climbs as they arrive.</summary>
    /// <param name="showNum">Shows the amount where the flight begins.</param>
    /// <param name="delayTime">Seconds between two icons.</param>
    /// <param name="action">Runs when the last one has arrived; at once when nothing can fly.</param>
    public void FlyCurrency(UICurrencyGroupController? currencyController, UserData.ResourceId rewardId, int rewardNum, Vector2 srcPos, float time,
        bool showNum, bool showEffect, float delayTime = 0.3f, Action? action = null)
    {
        var (id, from, count) = ((int)rewardId, new Vector3(srcPos, 0), Math.Min(rewardNum, MostIcons));
        if (count < 1 || currencyController?.GetIconTransform(id) is not { } icon)
        {
            action?.Invoke();
            return;
        }
        if (showNum && PlayNumEffect(EffectRoot.PointToLocal(from) with { Z = 0 } - new Vector3(0, 20, 0), rewardNum) is { } number)
            number.LocalScale = new(NumberScale);
        currencyController.Await(id, rewardNum);
        // Keys belong to the village: from the board they fly to the way home.
        var goal = rewardId == UserData.ResourceId.RareDecoCoin && MergeMainController.Instance is { IsActive: true } board
            ? board.backTrans.Position
            : currencyController.GetResourcePosition(id);
        for (var i = 0; i < count; i++)
        {
            var index = i;
            FlyObject(icon, from, goal, showEffect, time, delayTime * i, () => Arrive(index));
        }

        void Arrive(int index)
        {
            Welcome(currencyController, id, goal);
            if (index == 0 && currencyController.Exists())
                currencyController.Arrive(id, rewardNum, Math.Max(0, time + delayTime * (count - 4)), () => EventDispatcher.Instance.DispatchEvent(new WalletChanged(rewardId)));
            if (index == count - 1)
                action?.Invoke();
        }
    }

    void Welcome(UICurrencyGroupController bar, int id, Vector3 goal)
    {
        if (bar.Exists())
            bar.PlayShakeAnim(id);
        PlayHintStarsEffect(goal);
        ShakeManager.Instance.ShakeLight();
    }

    /// <summary>A point on the way to another one, this far or at the end.</summary>
    static Vector3 Towards(Vector3 from, Vector3 to, float distance)
    {
        var way = to - from;
        return way.Length() <= distance ? to : from + Vector3.Normalize(way) * distance;
    }
}
