namespace TMatch;

/// <summary>A number of the ferry that changes on the screen.</summary>
public sealed record FlyItemData(ResourceId rewardId, long deltaCount, long currentCount = 0)
{
    public ItemConfig? rewardsConfig => ItemModel.Instance.GetConfigById((int)rewardId);
}

/// <summary>This part flies a thing in a wide bend, and counts numbers up and down.</summary>
public sealed partial class FlyEffectManager
{
    const float PLAY_NUMBER_INCREASE_DURATION = 1;

    /// <summary>Flies a thing on a way that is different each time.</summary>
    public static Tween DoBezier(SceneObject transform, Vector3 srcPos, Vector3 destPos, float time, Action? action = null)
    {
        const int PointsInASecond = 20;
        var turn = srcPos + (destPos - srcPos) * new Vector3(Chance.Range(-0.4f, 0.4f), Chance.Range(0.2f, 0.9f), 0);
        transform.Position = srcPos;
        return transform.MoveAlongWorld(Curve.Smooth([srcPos, .. CommonUtils.Bezier2Path(srcPos, turn, destPos, (int)MathF.Ceiling(time * PointsInASecond))]), time).WhenDone(() => action?.Invoke());
    }

    /// <summary>Counts a text up. Answers how many seconds it takes.</summary>
    public static float PlayNumIncreaseAnim(Label? text, FlyItemData data, Action? callBack = null) => Count(text, data.currentCount, data.currentCount + data.deltaCount, callBack);

    /// <summary>Counts a text down. Answers how many seconds it takes.</summary>
    public static float PlayNumReduceAnim(Label? text, FlyItemData data, Action? callBack = null) => Count(text, data.currentCount, data.currentCount - data.deltaCount, callBack);

    static float Count(Label? text, long from, long to, Action? callBack)
    {
        if (text.Exists())
            Tweens.Count(from, to, PLAY_NUMBER_INCREASE_DURATION, now => text.Text = Utils.FormatNumber(now)).Of(text).WhenDone(() => callBack?.Invoke());
        return PLAY_NUMBER_INCREASE_DURATION;
    }
}
