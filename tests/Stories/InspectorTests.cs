using DataInspector;
using ImGuiNET;

namespace Willowmend.Stories;

/// <summary>The tree of values that testers look into and change.</summary>
[Collection(nameof(InspectorTests))]
public sealed unsafe class InspectorTests : IDisposable
{
    readonly Inspector inspector = new();

    public InspectorTests()
    {
        ImGui.CreateContext();
        var io = ImGui.GetIO();
        io.NativePtr->IniFilename = null;
        io.DisplaySize = new(768, 1366);
        io.Fonts.GetTexDataAsRGBA32(out byte* _, out _, out _);
    }

    public void Dispose() => ImGui.DestroyContext();

    [Fact]
    public void The_whole_game_can_be_opened_two_levels_deep()
    {
        using var story = Story.AtHome();
        (string Name, object Root)[] roots = [("windows", UIManager.Instance), ("time", typeof(Time)), ("save", Saved.Home), ("orders", Saved.Game),
            .. Runtime.Current.Scene.Roots.Index().Select(static root => ($"{root.Index}", (object)root.Item))];
        Assert.All(roots, root =>
        {
            for (var depth = 0; depth < 3; depth++)
            {
                Draw(root.Name, root.Root);
                foreach (var path in inspector.isFoldout.Keys.Where(path => path.Count(static sign => sign is '.' or '/') <= depth).ToList())
                    inspector.isFoldout[path] = true;
            }
            inspector.isFoldout.Clear();
        });
        Assert.Empty(story.Complaints);
    }

    [Fact]
    public void Values_find_their_visualizers_and_the_rules_stay_once_something_was_drawn()
    {
        var thing = new Sample();
        inspector.isFoldout["thing"] = true;
        Draw("thing", thing);
        Assert.Contains("thing.list", inspector.isFoldout);
        Assert.Contains("thing.moment", inspector.isFoldout);
        Assert.DoesNotContain("thing.number", inspector.isFoldout);
        Assert.DoesNotContain("thing.hidden", inspector.isFoldout);
        inspector.options.showNonPublicFields = true;
        Draw("thing", thing);
        Assert.Contains("thing.hidden", inspector.isFoldout);
        Assert.Throws<InvalidOperationException>(() => inspector.RemoveVisualizer(typeof(string)));
    }

    [Fact]
    public void Colours_and_boxes_are_changed_part_by_part()
    {
        inspector.SetSpecialVisualizer(Inspector.SpecialVisualizer.PrimitiveAndNull, new Doubler());
        inspector.isFoldout["box.Size"] = true;
        var changed = new List<object?>();
        ImGui.NewFrame();
        inspector.Inspect("colour", "colour", new Color(0.1f, 0.2f, 0.3f, 0.4f), changed: changed.Add);
        inspector.Inspect("box", "box", new Box(new(1, 2), new(3, 4)), changed: changed.Add);
        ImGui.EndFrame();
        Assert.Equal([new Color(0.2f, 0.4f, 0.6f, 0.8f), new Box(new(1, 2), new(6, 8))], changed);
    }

    [Theory]
    [InlineData(31, 30)]
    [InlineData(900, 30)]
    [InlineData(901, 900)]
    public void Long_collections_are_parted_so_that_no_level_is_long(int count, int step) => Assert.Equal(step, GUIContainerTools.StepFor(count, 30));

    [Fact]
    public void Collections_grow_and_shrink()
    {
        Assert.Equal([1, 0], (int[])new ArrayVisualizer().Resize(new[] { 1 }, 2));
        Assert.Equal(["a", null], (List<string?>)new ListVisualizer().Resize(new List<string?> { "a" }, 2));
        Assert.Equal(["a"], (List<string?>)new ListVisualizer().Resize(new List<string?> { "a", "b" }, 1));
    }

    void Draw(string path, object root)
    {
        ImGui.NewFrame();
        ImGui.Begin("inspector");
        inspector.Inspect(path, path, root);
        ImGui.End();
        ImGui.EndFrame();
    }

    /// <summary>A tester who doubles each number he sees.</summary>
    sealed class Doubler : VisualizerBase
    {
        public override bool InspectSelf(string name, ref object? data, Type? type) => ApplyValueIfNotEqual(ref data, (float)data! * 2);
    }

    sealed class Sample
    {
        public int number = 3;
        public List<int> list = [1];
        public DateTime moment = DateTime.UnixEpoch;
        readonly List<int> hidden = [];

        public int Sum => number + hidden.Count;
    }
}
