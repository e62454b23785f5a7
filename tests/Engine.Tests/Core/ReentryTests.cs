using System.Collections;
using System.Numerics;

namespace Willowmend.Engine.Tests.Core;

/// <summary>Handlers, hooks and routines may do anything to anything, also to what is just calling them.</summary>
public sealed class ReentryTests : Ui.InterfaceTest
{
    const int MostThings = 100;
    const int Deepest = 3;

    static readonly Controller clips = new(
        new Clip("jump", 0.1f) { Tracks = [new("", TrackKind.Move, new Key(0, default), new Key(0.1f, new(5)))], Next = "glow" },
        new Clip("glow", 0.3f) { Loops = true, Tracks = [new("", TrackKind.Fade, new Key(0, new(0.5f)))] });

    readonly List<SceneObject> things = [];
    readonly Action<SceneObject>[] acts;
    Random dice = null!;
    int depth;

    public ReentryTests() => acts =
    [
        thing => Add(new SceneObject("thing", thing)),
        thing => Add(thing.Copy(Any())),
        thing => Add(thing.CopyLooks(Any())),
        thing => thing.Destroy(),
        thing => thing.DestroyNow(),
        thing => thing.DestroyChildren(),
        thing => thing.ActiveSelf = dice.Next(4) > 0,
        thing => { if (Any() is var parent && !parent.IsBelow(thing)) thing.SetParent(parent, (Placing)dice.Next(3)); },
        thing => thing.SiblingIndex = dice.Next(4),
        thing => thing.LocalScale = new(dice.Next(3)),
        thing => thing.Components[dice.Next(thing.Components.Count)].Enabled ^= true,
        thing => thing.Components[^1].RemoveNow(),
        thing => thing.GetOrAdd<Canvas>().Order = dice.Next(5),
        thing => thing.GetOrAdd<ColumnLayout>().Object.GetOrAdd<SizeFitter>().Height = true,
        thing => thing.GetOrAdd<ScrollArea>().Content = Any(),
        thing => thing.GetOrAdd<PageView>().TurnTo(1),
        thing => thing.GetOrAdd<Button>().Clicked += ActAgain,
        thing => thing.On((UiEventKind)dice.Next((int)UiEventKind.Submit), _ => ActAgain()),
        thing => thing.GetOrAdd<Toggle>().Group = Any().GetOrAdd<ToggleGroup>(),
        thing => thing.MoveTo(new(dice.Next(100)), 0.1f).WhenDone(ActAgain),
        thing => new Sequence().Then(thing.ScaleTo(1, 0.1f)).Then(ActAgain).With(Any().MoveXTo(4, 0.1f)).Swing(3),
        thing => thing.CompleteTweens(),
        thing => thing.GetOrAdd<Image>().After(0.05f, ActAgain),
        thing => new RoutineHost("host").Start(Steps()),
        thing =>
        {
            var animator = thing.GetOrAdd<Animator>();
            animator.Controller = clips;
            animator.Play("jump").WhenDone(ActAgain);
        },
    ];

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void No_frame_breaks_whatever_is_done_when(int seed)
    {
        dice = new(seed);
        for (var i = 0; i < 1500; i++)
        {
            ActAgain();
            var place = new Vector2(dice.Next(768), dice.Next(1366));
            if (i % 3 == 0)
                Runtime.Input.Press(place);
            else if (i % 3 == 1)
                Runtime.Input.Move(place);
            else
                Runtime.Input.Lift();
            Runtime.Frame();
            Assert.Empty(Complaints);
        }
        Assert.True(things.Count > 10);
    }

    void ActAgain()
    {
        if (depth == Deepest)
            return;
        depth++;
        acts[dice.Next(acts.Length)](Any());
        depth--;
    }

    /// <summary>Something that exists, made now while there are few.</summary>
    SceneObject Any()
    {
        things.RemoveAll(thing => !thing.Exists() || thing.Components.Count == 0);
        if (things.Count < MostThings / 2)
            Add(Put<Image>("thing", x: dice.Next(-300, 300), y: dice.Next(-600, 600), width: dice.Next(400)).Object);
        return things[dice.Next(things.Count)];
    }

    void Add(SceneObject thing)
    {
        thing.GetOrAdd<Image>();
        thing.GetOrAdd<Witness>();
        things.Add(thing);
        if (things.Count > MostThings)
            things[0].Destroy();
    }

    IEnumerator Steps()
    {
        yield return null;
        ActAgain();
        yield return Wait.Seconds(0.05);
        ActAgain();
    }

    /// <summary>Reports every hook that comes out of its turn.</summary>
    sealed class Witness : Component
    {
        bool isCreated, isActivated, isStarted, isDestroyed;

        protected override void Created() => Expect(!isCreated && !isDestroyed, isCreated = true);
        protected override void Activated() => Expect(isCreated && !isActivated && !isDestroyed, isActivated = true);
        protected override void Started() => Expect(isActivated && !isStarted, isStarted = true);
        protected override void Updated() => Expect(isActivated && isStarted && IsActive);
        protected override void LateUpdated() => Expect(isActivated && isStarted && IsActive);
        protected override void Deactivated() => Expect(isActivated && !isDestroyed, isActivated = false);
        protected override void Destroyed() => Expect(isCreated && !isActivated && !isDestroyed, isDestroyed = true);

        /// <param name="isInTurn">Judged before the second argument notes what is now the case.</param>
        void Expect(bool isInTurn, bool _ = false, [System.Runtime.CompilerServices.CallerMemberName] string hook = "")
        {
            if (!isInTurn)
                Log.Error($"{hook} of {this} came out of its turn");
        }
    }
}
