using PlayerType = Decoration.PlayerManager.PlayerType;

namespace Decoration.Player;

/// <summary>Something that one of the three does until something else takes its place.</summary>
abstract class PlayerStatusBase(HomeCharacter character)
{
    Routine? steps;

    protected HomeCharacter Character => character;
    protected Puppet Puppet => character.Puppet;

    internal abstract void OnStart();
    internal virtual void OnStop() => CoroutineManager.Instance.StopCoroutine(steps);

    protected void Run(IEnumerator routine) => steps = CoroutineManager.Instance.StartCoroutine(routine);
}

/// <summary>Stands around or goes along with a walker, and now and then does something to pass the time.</summary>
sealed class PlayerStatusIdle(HomeCharacter character, float crossTime) : PlayerStatusBase(character)
{
    const int ShortestWait = 10;
    const int LongestWait = 25;

    static readonly string[] chiefLeisure = ["idle", "look", "think", "hello", "notes", "telescope"];
    static readonly string[] dogLeisure = ["idle3", "idle4"];
    static readonly string[] heroLeisure = ["idle", "idle2"];

    internal override void OnStart()
    {
        if (Character.Walker == null)
            Puppet.Play(Character.Type == PlayerType.Dog ? "idle" : "stand", loops: true, blendOver: crossTime);
        Run(WaitForLeisure());
    }

    IEnumerator WaitForLeisure()
    {
        yield return Wait.Seconds(Chance.Range(ShortestWait, LongestWait));
        // Nobody stops in the middle of the road.
        yield return Wait.Until(() => Character.Walker is not { IsResting: false });
        var ideas = Character.Type switch { PlayerType.Dog => dogLeisure, PlayerType.Hero => heroLeisure, _ => chiefLeisure };
        Character.Do(new PlayerStatusPlayAnim(Character, CommonUtils.RandomPickOne(ideas)!, 1, isLeisure: true));
    }
}

/// <summary>Does one thing a number of times, and then stands around. What never ends he does until he is told otherwise, unless it only passes the time.</summary>
sealed class PlayerStatusPlayAnim(HomeCharacter character, string clip, int times, bool isLeisure = false) : PlayerStatusBase(character)
{
    PathMoveLogic? paused;

    internal override void OnStart()
    {
        if (clip.IsEmptyString())
            return;
        paused = Character.Walker;
        paused?.Enabled = false;
        Run(Play());
    }

    internal override void OnStop()
    {
        base.OnStop();
        if (paused.Exists())
            paused.Enabled = true;
    }

    IEnumerator Play()
    {
        Playback? playback = null;
        for (var left = Math.Max(1, times); left > 0; left--)
        {
            playback = Puppet.Play(clip, blendOver: PlayerManager.CrossTime);
            yield return Wait.Seconds(playback?.Length ?? 1);
        }
        if (!isLeisure && playback?.Clip is { Loops: true })
            Puppet.Play(clip, loops: true);
        else
            Character.Do(new PlayerStatusIdle(Character, PlayerManager.CrossTime * 2));
    }
}

/// <summary>Fades in or out, with the shadow and all.</summary>
class PlayerStatusFade(HomeCharacter character, bool isShow, float animTime) : PlayerStatusBase(character)
{
    internal override void OnStart()
    {
        Character.Object.ActiveSelf = true;
        Run(Fade(isShow, animTime));
    }

    internal override void OnStop()
    {
        base.OnStop();
        if (Character.Object.Exists())
            Character.Fade(show: true, 0);
    }

    protected IEnumerator Fade(bool show, float seconds)
    {
        if (Character.Fade(show, seconds) is { } fading)
            yield return fading;
    }
}

/// <summary>Goes where a row says that he belongs. Where it is too far to walk, or over the river, he leaves here and turns up there.</summary>
sealed class PlayerStatusAutoFade(HomeCharacter character, TableNpcInfo info, float crossTime, float animTime) : PlayerStatusFade(character, true, animTime)
{
    const float Near = 0.01f;

    /// <summary>World units that somebody walks, and in how many seconds at most.</summary>
    const float LongestWalk = 8;
    const float LongestTime = 3;

    /// <summary>World units a second that he walks at least.</summary>
    const float LeastSpeed = 1.4f;

    readonly float animTime = animTime;

    internal override void OnStart()
    {
        var wasThere = Character.Object.ActiveSelf;
        Character.Object.ActiveSelf = info.isShow;
        if (info.isShow)
            Run(Go(wasThere && animTime > 0 && Character.WayHome(info) > Near));
    }

    IEnumerator Go(bool isSeen)
    {
        var walks = isSeen && Character.WayHome(info) <= LongestWalk && !Character.IsAcrossRiver(info);
        if (walks)
            yield return Walk();
        else if (isSeen)
            yield return Fade(false, animTime);
        Character.GoHome(info);
        Puppet.Play(info.animName, loops: true, blendOver: crossTime);
        yield return Fade(true, isSeen && !walks ? animTime : 0);
        Character.Do(new PlayerStatusIdle(Character, PlayerManager.CrossTime));
    }

    /// <summary>Where he belongs may be on its way, too.</summary>
    IEnumerator Walk()
    {
        Puppet.Play("walk", loops: true, blendOver: crossTime);
        var speed = Math.Max(LeastSpeed, Character.WayHome(info) / LongestTime);
        while (!Character.StepHome(info, speed * Time.Delta))
            yield return Wait.NextFrame;
    }
}
