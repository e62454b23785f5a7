using static Decoration.PlayerManager;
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

/// <summary>Stands around, and now and then does something to pass the time. With a walker he walks.</summary>
sealed class PlayerStatusIdle(HomeCharacter character, float crossTime) : PlayerStatusBase(character)
{
    const int ShortestWait = 10;
    const int LongestWait = 25;

    static readonly string[] chiefLeisure = ["idle", "look", "think", "hello", "notes", "telescope"];
    static readonly string[] dogLeisure = ["idle3", "idle4"];
    static readonly string[] heroLeisure = ["idle", "idle2"];

    internal override void OnStart()
    {
        if (Character.Walker != null)
            return;
        Puppet.Play(Character.Type == PlayerType.Dog ? "idle" : "stand", loops: true, blendOver: crossTime);
        Run(WaitForLeisure());
    }

    IEnumerator WaitForLeisure()
    {
        yield return Wait.Seconds(Chance.Range(ShortestWait, LongestWait));
        var ideas = Character.Type switch { PlayerType.Dog => dogLeisure, PlayerType.Hero => heroLeisure, _ => chiefLeisure };
        Character.Do(new PlayerStatusPlayAnim(Character, CommonUtils.RandomPickOne(ideas)!, 1, crossTime));
    }
}

/// <summary>Does one thing a number of times, and then stands around. What never ends he does until he is told otherwise.</summary>
sealed class PlayerStatusPlayAnim(HomeCharacter character, string clip, int times, float crossTime) : PlayerStatusBase(character)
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
            playback = Puppet.Play(clip, blendOver: crossTime);
            yield return Wait.Seconds(playback?.Length ?? 1);
        }
        if (playback?.Clip is { Loops: true })
            Puppet.Play(clip, loops: true);
        else
            Character.Do(new PlayerStatusIdle(Character, crossTime * 2));
    }
}

/// <summary>Becomes visible, or vanishes.</summary>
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
        Puppet.KillTweens();
        Puppet.Color = Color.White;
    }

    protected IEnumerator Fade(bool show, float seconds)
    {
        Puppet.Color = Color.White.WithAlpha(show && seconds > 0 ? 0 : 1);
        if (seconds > 0)
            yield return Puppet.FadeTo(show ? 1 : 0, seconds);
        Puppet.Color = Color.White.WithAlpha(show ? 1 : 0);
    }
}

/// <summary>Goes where a row says that he belongs: he fades where he is and appears there.</summary>
sealed class PlayerStatusAutoFade(HomeCharacter character, TableNpcInfo info, float crossTime, float animTime) : PlayerStatusFade(character, true, animTime)
{
    const float Near = 0.01f;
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
        if (isSeen)
        {
            yield return Fade(false, animTime);
            yield return Wait.Seconds(animTime);
        }
        Character.GoHome(info);
        Puppet.Play(info.animName, loops: true, blendOver: crossTime);
        yield return Fade(true, isSeen ? animTime : 0);
        Character.Do(new PlayerStatusIdle(Character, crossTime));
    }
}
