using static Decoration.PlayerManager;
using PlayerType = Decoration.PlayerManager.PlayerType;

namespace Decoration.Player;

/// <summary>One of the three who live in the village: where he is, and the one thing that he does.</summary>
sealed class HomeCharacter(PlayerType type, SceneObject thing)
{
    /// <summary>The chief does not get up from her seat by herself.</summary>
    const string SeatedClip = "weak02";
    const float TurnSeconds = 0.5f;
    const float AppearSeconds = 0.3f;

    /// <summary>World units that look like a step.</summary>
    const float Step = 0.3f;

    readonly List<ITinted> pictures = thing.GetAllBelow<ITinted>(hidden: true);
    PlayerStatusBase? status;

    internal PlayerType Type => type;
    internal SceneObject Object => thing;
    internal Puppet Puppet { get; } = thing.GetBelow<Puppet>(hidden: true) ?? throw new InvalidOperationException($"{thing.Name} has no figure.");

    /// <summary>He goes along with a walker, which also says how he moves.</summary>
    internal PathMoveLogic? Walker => thing.Exists() ? thing.Parent?.Get<PathMoveLogic>() : null;

    bool IsSeated => type == PlayerType.Chief && Puppet.Current?.Clip?.Name == SeatedClip;

    /// <summary>Begins something new in the place of what he does; nothing leaves him as he is.</summary>
    internal void Do(PlayerStatusBase? next)
    {
        if (next is PlayerStatusIdle && IsSeated)
            return;
        status?.OnStop();
        status = next;
        if (thing.Exists())
            next?.OnStart();
    }

    /// <summary>Moves him at once. Where he was not before, he fades in.</summary>
    internal void TurnUp(Action move)
    {
        var before = thing.Position;
        move();
        if (Vector3.Distance(before, thing.Position) >= Step)
            Fade(show: true, AppearSeconds);
    }

    /// <summary>Fades in or out, with the shadow and all; at once, and with no answer, in 0 seconds.</summary>
    internal Tween? Fade(bool show, float seconds)
    {
        var (from, to) = show ? (0, 1) : (1, 0);
        Tween? fading = null;
        foreach (var picture in pictures)
        {
            ((Component)picture).KillTweens();
            picture.Color = picture.Color.WithAlpha(seconds > 0 ? from : to);
            if (seconds > 0)
                fading = picture.FadeTo(to, seconds);
        }
        return fading;
    }

    /// <summary>Puts him to a point of the world. An empty list leaves him where he is.</summary>
    internal void GoTo(float[] position, float[] rotation)
    {
        if (position.Length > 0)
        {
            thing.SetParent(DecoSceneRoot.Instance.mRoot, Placing.KeepWorld);
            thing.LocalPosition = GetVector3(position);
        }
        if (rotation.Length > 0)
            thing.TurnTo(GetVector3(rotation), TurnSeconds);
    }

    /// <summary>Puts him where a row says that he belongs.</summary>
    internal void GoHome(TableNpcInfo info)
    {
        thing.SetParent(HomeOf(info), Placing.KeepWorld);
        thing.LocalPosition = GetVector3(info.position);
        thing.LocalAngles = GetVector3(info.rotation);
    }

    /// <summary>How far he is from where a row says that he belongs.</summary>
    internal float WayHome(TableNpcInfo info) => WayOf(info).Length();

    /// <summary>Whether the river lies on his straight way there.</summary>
    internal bool IsAcrossRiver(TableNpcInfo info)
    {
        var at = thing.Position.AsVector2();
        return DecoManager.Instance.CurrentWorld?.PinchMap?.Object.Find("Ways/river")?.Get<PathInfo>() is { } river
            && river._segmentLists.Any(stretch => PathMap.IsCrossed(stretch, at, at + WayOf(info)));
    }

    /// <summary>Takes him nearer to where a row says that he belongs, and says whether he is there.</summary>
    internal bool StepHome(TableNpcInfo info, float length)
    {
        var way = WayOf(info);
        if (way.Length() <= length)
            return true;
        thing.SetParent(DecoSceneRoot.Instance.mRoot, Placing.KeepWorld);
        thing.Position += new Vector3(way * (length / way.Length()), 0);
        // The dog is drawn looking to the left, the others to the right.
        thing.LocalAngles = new(0, way.X < 0 == (type == PlayerType.Dog) ? 0 : 180, 0);
        return false;
    }

    Vector2 WayOf(TableNpcInfo info) => (HomeOf(info).PointToWorld(GetVector3(info.position)) - thing.Position).AsVector2();

    /// <summary>What he goes with, or all of the world.</summary>
    static SceneObject HomeOf(TableNpcInfo info) =>
        (info.linkPath.IsEmptyString() ? null : DecoManager.Instance.CurrentWorld?.PinchMap?.Object.Find(info.linkPath)) ?? DecoSceneRoot.Instance.mRoot;
}
