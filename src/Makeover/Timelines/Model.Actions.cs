/*
 * Carries out single rows of a timeline, which ExcuteTimeLine starts by timer. ExcuteAction
 * chooses by the row's type and by the shape of its parameter lists. Instant actions report
 * through the shared call at the end, while clips and moves hand the callback on until they are
 * over. Paths are looked up below "Root/" of the loaded level, so without one no part is found.
 */
namespace ASMR;

/// <summary>What the actions of a timeline do. One whose parameters do not fit does nothing.</summary>
public partial class Model
{
    enum ActionType { ShowHide = 1, Play = 4, Wear = 5, Move = 7, Sound = 10, Pause = 11, Resume = 12, StopSound = 13, PlayPart = 14, Nothing = 15 }

    /// <summary>
    /// A number outside these, such as 2, acts like Once: normal speed, no loop.
    /// </summary>
    enum PlayMode { AtEnd = -2, AtBeginning = -1, Once = 0, Loop = 1 }

    /// <param name="done">Called when the action has ended, if it tells that.</param>
    void ExcuteAction(TableAction row, Action? done)
    {
        // A row with too few parameters matches no case and ends in the default, which returns
        // without reporting.
        switch ((ActionType)row.type, row.parameters, row.parameters1)
        {
            case (ActionType.ShowHide, [var isShown, ..], _):
                foreach (var part in Parts(row))
                    part.ActiveSelf = isShown == 1;
                break;
            case (ActionType.Play, _, _):
                // Zip stops at the shortest of the three lists, and each figure gets the same
                // callback, so one row can report more than once.
                foreach (var ((mode, path), clip) in row.parameters.Zip(row.parameters1).Zip(row.parameters2))
                    if (Part(path)?.Get<Puppet>() is { } figure)
                        Play(figure, clip, (PlayMode)mode, done);
                return;
            case (ActionType.Wear, _, _):
                foreach (var figure in Figures(row))
                    figure.Wear(row.parameters2);
                break;
            case (ActionType.Move, [var milliseconds, ..], [var path, ..]) when row.parameters2 is [var x, var y, var z, ..]:
                Move(Part(path), new(Number(x), Number(y), Number(z)), milliseconds / 1000f, done);
                return;
            // Returns instead of breaking, so starting a sound reports nothing to the timeline.
            case (ActionType.Sound, [var loops, ..], [var name, ..]):
                PlaySound(name, loops > 0);
                return;
            case (ActionType.Pause or ActionType.Resume, _, _):
                foreach (var figure in Figures(row))
                    figure.Speed = row.type == (int)ActionType.Resume ? 1 : 0;
                break;
            case (ActionType.StopSound, _, [var name, ..]):
                StopPlaySound(name);
                break;
            case (ActionType.PlayPart, [var from, var to, ..], [var path, ..]) when row.parameters2 is [var clip, ..]:
                PlayPart(Part(path)?.Get<Puppet>(), clip, from / 1000f, to / 1000f);
                return;
            case (ActionType.Nothing, [_, ..], _):
                break;
            default:
                return;
        }
        done?.Invoke();
    }

    static void Play(Puppet figure, string clip, PlayMode mode, Action? done)
    {
        // Speed 0 holds the figure on the first or last pose.
        figure.Speed = mode is PlayMode.AtBeginning or PlayMode.AtEnd ? 0 : 1;
        if (figure.Play(clip, loops: mode == PlayMode.Loop, blendOver: 0) is not { } playing)
            return;
        if (mode == PlayMode.AtEnd)
        {
            // At speed 0 the clip would not get to its end by itself, so its time is set there.
            playing.Time = playing.To;
            figure.Advance(0);
        }
        // A held pose has no end to wait for, so it does not report.
        if (done != null && figure.Speed > 0)
            playing.WhenDone(done);
    }

    static void PlayPart(Puppet? figure, string clip, float from, float to)
    {
        if (figure?.Play(clip, blendOver: 0) is not { } playing)
            return;
        // An earlier pause or held pose may have left the speed at 0. Times of 500 and 2000 play
        // from 0.5 to 2 seconds; an end of 0 keeps the clip's own.
        figure.Speed = 1;
        (playing.Time, playing.To) = (from, to > 0 ? to : playing.To);
    }

    static void Move(SceneObject? part, Vector3 to, float seconds, Action? done)
    {
        // Without a duration the part jumps and the action reports at once, even if the part is
        // missing; with one, a missing part reports nothing.
        if (seconds <= 0)
        {
            if (part != null)
                part.LocalPosition = to;
            done?.Invoke();
        }
        else if (part?.MoveTo(to, seconds) is { } way && done != null)
            way.WhenDone(done);
    }

    SceneObject? Part(string path) => _level_obj?.Find("Root/" + path);
    IEnumerable<SceneObject> Parts(TableAction row) => row.parameters1.Select(Part).OfType<SceneObject>();
    IEnumerable<Puppet> Figures(TableAction row) => Parts(row).Select(static part => part.Get<Puppet>()).OfType<Puppet>();

    /// <summary>
    /// The invariant culture reads "1.5" alike under every language setting; unreadable text counts
    /// as 0.
    /// </summary>
    static float Number(string text) => float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
