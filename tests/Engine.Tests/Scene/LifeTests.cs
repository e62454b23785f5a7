/*
 * Checks the life of scene objects and components: which hooks run, in what order and when, and
 * what hiding, resting, destroying, copying and moving in the tree do to them. The small
 * components at the end write to the shared story or misbehave on purpose, and the tests compare
 * what was left behind. Adding and showing call hooks at once, Started and Updated wait for a
 * frame, and Destroy takes effect at the frame's end, whereas DestroyNow does not wait.
 */
namespace Willowmend.Engine.Tests.Scene;

public sealed class LifeTests : RuntimeTest
{
    /// <summary>
    /// Static, because the nested components write to it without knowing the test. The constructor
    /// empties it, as xUnit makes a new instance for each test and runs the tests of one class one
    /// after another.
    /// </summary>
    static readonly List<string> story = [];

    public LifeTests() => story.Clear();

    [Fact]
    public void Hooks_run_in_order_and_started_waits_for_the_first_frame()
    {
        var thing = new SceneObject("thing");
        var teller = thing.Add<Teller>();
        story.Add("added");
        Runtime.Frame();
        thing.ActiveSelf = false;
        Runtime.Frame();
        thing.ActiveSelf = true;
        // Only marks the object: it is updated once more in the next frame, and then it is
        // deactivated and destroyed. Showing it again before that called Activated but not
        // Started, which runs once in a life.
        thing.Destroy();
        Assert.True(teller.Exists());
        Runtime.Frame();

        Assert.Equal(["created", "activated", "added", "started", "updated", "deactivated", "activated", "updated", "deactivated", "destroyed"], story);
        Assert.False(thing.Exists());
        Assert.False(teller.Exists());
        Assert.Throws<GoneException>(() => thing.Add<Teller>());
    }

    [Fact]
    public void A_hidden_object_is_created_when_it_first_shows()
    {
        var parent = new SceneObject("parent") { ActiveSelf = false };
        new SceneObject("child", parent).Add<Teller>();
        Runtime.Frame();
        Assert.Empty(story);

        // Showing the parent is enough to call the child's first hooks, with no frame in between.
        parent.ActiveSelf = true;
        Assert.Equal(["created", "activated"], story);
    }

    [Fact]
    public void What_rests_is_neither_moved_nor_seen_and_goes_on_where_it_was()
    {
        new SceneObject("camera") { LocalPosition = new(0, 0, -10) }.Add<Camera>();
        var place = new SceneObject("place");
        var walker = new SceneObject("walker", place);
        walker.Add<Teller>();
        walker.Add<Mover>();
        walker.Add<MeshRenderer>().Mesh = Mesh.Cushion(new(1), 0.1f);
        Frames(2);
        // Keeps the picture itself, so that its list can be read again after later frames.
        var (at, seen) = (walker.Position, Runtime.Stage.Pictures[0]);

        place.Rests = true;
        new SceneObject("newcomer").SetParent(place);
        // The walker came first, so child 1 is the newcomer. It joins a place that rests already
        // and must rest with it: its x stays 0.
        place.Children[1].Add<Mover>();
        Frames(3);
        Assert.Equal((at, 0, 0), (walker.Position, place.Children[1].Position.X, seen.List.Places.Length));

        place.Rests = false;
        Frames(1);
        Assert.True(walker.Position.X > at.X);
        Assert.Equal(1, seen.List.Places.Length);
        // Two updates before the rest and one after it. There is no "deactivated", so resting is
        // not the same as hiding.
        Assert.Equal(["created", "activated", "started", "updated", "updated", "updated"], story);
    }

    [Fact]
    public void A_component_that_switches_its_object_off_while_it_is_created_is_not_activated()
    {
        var shy = new SceneObject("shy").Add<Shy>();
        Runtime.Frame();
        Assert.False(shy.IsActive);
        Assert.Equal(0, shy.Activations);
    }

    [Fact]
    public void A_failing_hook_is_logged_and_stops_nothing_else()
    {
        // Comes before the good one, so its exception is thrown while the other still waits for
        // its update.
        new SceneObject("bad").Add<Failing>();
        new SceneObject("good").Add<Teller>();
        Runtime.Frame();

        Assert.Contains("updated", story);
        Assert.Contains("Updated of Failing on \"bad\"", Assert.Single(Complaints));
        Complaints.Clear();
    }

    [Fact]
    public void A_parents_destroy_hook_can_save_its_children()
    {
        var parent = new SceneObject("parent");
        var child = new SceneObject("child", parent);
        parent.Add<Rescuer>();
        // The parent's hook runs before its children are taken away, which gives Rescuer the
        // chance to move the child to the top of the scene.
        parent.DestroyNow();

        Assert.False(parent.Exists());
        Assert.True(child.Exists());
        Assert.Null(child.Parent);
    }

    [Fact]
    public void Destroyed_children_no_longer_count_but_live_until_the_frame_ends()
    {
        var parent = new SceneObject("parent");
        var child = new SceneObject("child", parent);
        parent.DestroyChildren();
        // The list is empty at once, although the child itself stays alive and active until the
        // frame's end.
        Assert.Empty(parent.Children);
        Assert.True(child.Exists() && child.IsActive);
        Runtime.Frame();
        Assert.False(child.Exists());
    }

    [Fact]
    public void Children_of_a_hidden_object_are_taken_away_without_coming_to_life()
    {
        var parent = new SceneObject("parent") { ActiveSelf = false };
        var row = new SceneObject("row", parent);
        row.Add<Teller>();
        parent.DestroyChildren();
        Runtime.Frame();
        Assert.False(row.Exists());
        // An object that was never shown was never created in the sense of the hooks, so it gets
        // no "destroyed" either.
        Assert.Empty(story);
    }

    [Fact]
    public void A_component_may_make_way_for_another_one_at_once()
    {
        var thing = new SceneObject("thing");
        var first = thing.Add<Teller>();
        first.Remove();
        // Overtakes the removal that is already queued. The second call and the queue at the
        // frame's end must then do nothing, so "destroyed" appears once for the first component.
        first.RemoveNow();
        first.RemoveNow();
        var second = thing.GetOrAdd<Teller>();
        Runtime.Frame();
        Assert.Equal((false, true), (first.Exists(), second.Exists()));
        Assert.Equal(["created", "activated", "deactivated", "destroyed", "created", "activated", "started", "updated"], story);
    }

    [Fact]
    public void A_destroy_hook_may_destroy_its_own_object_and_those_around_it()
    {
        var parent = new SceneObject("parent");
        new SceneObject("child", parent).Add<Avenger>();
        parent.Add<Avenger>();
        // The parent's end destroys the child, whose hook turns back on the parent that is just
        // being destroyed. Each hook must run once all the same, hence two entries.
        parent.DestroyNow();
        Assert.Equal(["avenger", "avenger"], story);
        Assert.Empty(Runtime.Scene.Roots);
    }

    [Fact]
    public void Components_that_come_and_go_during_updates_keep_the_order_of_creation()
    {
        var spawner = new SceneObject("spawner").Add<Spawner>();
        for (var i = 0; i < 50; i++)
            Runtime.Frame();
        // Ids rise with creation, so the list of those updated in the last frame must already be
        // sorted.
        Assert.Equal(spawner.Seen.Order(), spawner.Seen);
        Assert.True(spawner.Seen.Count > 3);
    }

    [Fact]
    public void A_copy_points_into_itself_and_starts_anew()
    {
        var original = new SceneObject("lamp");
        var bulb = new SceneObject("bulb", original);
        var holder = original.Add<Holder>();
        (holder.Target, holder.Outside, holder.Targets) = (bulb, new SceneObject("outside"), [bulb, original]);
        Runtime.Frame();

        var copy = original.Copy();
        var twin = copy.Get<Holder>()!;
        Assert.Equal("lamp(Clone)", copy.Name);
        // References to objects within the copied tree are turned to their twins, in lists too,
        // while the one that leads outside stays as it is.
        Assert.Same(copy.Find("bulb"), twin.Target);
        Assert.Same(holder.Outside, twin.Outside);
        Assert.Equal([copy.Find("bulb")!, copy], twin.Targets);
        // A copy of the looks alone leaves the Holder out.
        Assert.Empty(original.CopyLooks().Components);
    }

    [Fact]
    public void Offstage_objects_run_no_hooks_but_their_copies_do()
    {
        var template = SceneObject.Offstage("template");
        new SceneObject("part", template).Add<Teller>();
        Runtime.Frame();
        Assert.Empty(story);
        // An offstage object is not among the roots either, so nothing that walks the scene comes
        // across it.
        Assert.Empty(Runtime.Scene.Roots);

        template.Copy();
        Assert.Equal(["created", "activated"], story);
    }

    [Fact]
    public void An_object_put_behind_another_stays_in_the_tree_whatever_the_other_is()
    {
        var top = new SceneObject("top");
        var (a, b, c) = (new SceneObject("a", top), new SceneObject("b", top), new SceneObject("c", top));
        // Puts the object directly before the other in the list: a, b, c becomes a, c, b and then
        // c, a, b. Behind itself nothing changes, and an object that is not a sibling is refused
        // without harm to the list.
        c.PutBehind(b);
        a.PutBehind(b);
        b.PutBehind(b);
        Assert.Throws<InvalidOperationException>(() => b.PutBehind(top));
        Assert.Equal([c, a, b], top.Children);
    }

    [Fact]
    public void Finding_knows_hidden_ones_and_names_with_blanks()
    {
        var top = new SceneObject("top");
        var hidden = new SceneObject("Item1 (1)", new SceneObject("a", top)) { ActiveSelf = false };
        hidden.Add<Teller>();
        Assert.Same(hidden, top.Find("a/Item1 (1)"));
        Assert.Null(top.Find("a/none/x"));
        Assert.Same(hidden, Runtime.Scene.Find("Item1 (1)"));
        // Components on hidden objects are passed over unless asked for. The object on which the
        // search starts counts itself, even when it is hidden.
        Assert.Null(top.GetBelow<Teller>());
        Assert.NotNull(top.GetBelow<Teller>(hidden: true));
        Assert.NotNull(hidden.GetBelow<Teller>());
    }

    [Fact]
    public void A_thousand_updates_are_quick_and_allocate_nothing()
    {
        for (var i = 0; i < 1000; i++)
            new SceneObject("mover").Add<Mover>();
        // Lets the lists reach their size and the code warm up before memory and time are
        // measured.
        Frames(200);
        Garbage.IsNotMadeBy(() => Frames(10));

        Speed.Within(0.3, () => Runtime.Frame());
    }

    [Fact]
    public void Many_objects_end_in_an_instant() => Speed.Within(15, () =>
    {
        var top = new SceneObject("top");
        // All under one parent, since taking 20,000 children out of a list one by one could cost
        // time that grows with the square of their number.
        for (var i = 0; i < 20000; i++)
            new SceneObject("one", top).Add<SpriteRenderer>();
        top.DestroyNow();
    });

    sealed class Teller : Component
    {
        protected override void Created() => story.Add("created");
        protected override void Activated() => story.Add("activated");
        protected override void Started() => story.Add("started");
        protected override void Updated() => story.Add("updated");
        protected override void Deactivated() => story.Add("deactivated");
        protected override void Destroyed() => story.Add("destroyed");
    }

    sealed class Shy : Component
    {
        public int Activations;
        protected override void Created() => Object.ActiveSelf = false;
        protected override void Activated() => Activations++;
    }

    sealed class Failing : Component
    {
        protected override void Updated() => throw new InvalidOperationException("on purpose");
    }

    sealed class Rescuer : Component
    {
        /// <summary>
        /// Needs at least one child, and turns it into a root.
        /// </summary>
        protected override void Destroyed() => Object.Children[0].Parent = null;
    }

    sealed class Avenger : Component
    {
        protected override void Destroyed()
        {
            // Ends the mutual destruction after 50 entries if the engine fails to, so that the
            // test reports a wrong story and not a stack overflow.
            if (story.Count < 50)
                story.Add("avenger");
            else
                return;
            Object.Parent?.DestroyNow();
            Object.DestroyNow();
        }
    }

    /// <summary>
    /// Has a marked field as well as marked properties, so that copying is checked for both kinds.
    /// </summary>
    sealed class Holder : Component
    {
        [Field] public SceneObject? Target;
        [Field] public SceneObject? Outside { get; set; }
        [Field] public List<SceneObject> Targets { get; set; } = [];
    }

    sealed class Mover : Component
    {
        protected override void Updated() => Object.LocalPosition += System.Numerics.Vector3.UnitX * Time.Delta;
    }

    sealed class Spawner : Component
    {
        public readonly List<int> Seen = [];
        readonly List<Numbered> spawned = [];

        protected override void Updated()
        {
            Seen.Clear();
            for (var i = 0; i < 3; i++)
                spawned.Add(new SceneObject("spawned").Add<Numbered>());
            // Hands the shared list to the new ones as well, before their first update can write
            // to a list of their own.
            foreach (var each in spawned)
                each.Seen = Seen;
            // Spreads the changes over old and new components, the same way in each run. In frame
            // 3 there are nine: 21 % 9 flips component 3, and 15 % 9 hides or shows the object of
            // component 6.
            var pick = spawned[Time.Frame * 7 % spawned.Count];
            pick.Enabled = !pick.Enabled;
            if (Time.Frame % 3 == 0)
                spawned[Time.Frame * 5 % spawned.Count].Object.ActiveSelf ^= true;
        }
    }

    sealed class Numbered : Component
    {
        public List<int> Seen = [];
        protected override void Updated() => Seen.Add(Object.Id);
    }
}
