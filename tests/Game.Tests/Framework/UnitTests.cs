namespace Willowmend.Game.Tests.Framework;

/// <summary>Things that are loaded, pooled or placed by their template.</summary>
public sealed class UnitTests : RuntimeTest
{
    readonly Template tree = new(new TemplatePart("Tree")
    {
        Children = [new("Leaf") { Components = [new("MeshRenderer", [])] }, new("Leaf") { Components = [new("MeshRenderer", [])] }, new("Box") { Components = [new("BoxCollider", [])] }],
    });

    public UnitTests()
    {
        var assets = new MemoryAssets();
        assets.Add("Model/Tree", tree);
        Runtime.Assets.Add(assets);
        new SubSystemManager().AddSubSystem<GameplayInfoManager>("Gameplay");
    }

    [Fact]
    public void A_unit_knows_its_parts_and_is_found_by_them()
    {
        var unit = new Unit();
        unit.Load("Model/Nothing", _ => Assert.Fail("It was never there."));
        Assert.False(unit.IsLoaded());
        Complaints.Clear();

        SceneObject? made = null;
        unit.Load("Model/Tree", thing => made = thing);
        Assert.Equal(("unit(1):Model/Tree", 1, 1), (unit.Node!.Name, unit.BoxColliders.Count, Complaints.Count));
        Assert.Same(made!.Children[0], unit.Skeleton!.GetBone("Leaf"));
        Assert.Equal(1, GameplayInfoManager.Instance.QueryByTransform(made, 1)?.id);
        var ahead = new Ray(new(0, 0, -5), Vector3.UnitZ);
        Assert.Equal([1, null, null, null], new[] { (1u, 10, 2), (1u, 10, 1), (1u, 2, 2), (2u, 10, 2) }
            .Select(look => GameplayInfoManager.Instance.QueryByRaycast(ahead, look.Item1, look.Item2, look.Item3)?.id));
        Complaints.Clear();

        var own = unit.MeshFilter!.Material;
        unit.RendererWrapper!.SetMaterial(new("Grey"));
        Assert.Equal("Grey", unit.MeshFilter.Material!.Shader);
        unit.RendererWrapper.ResetMaterial();
        Assert.Same(own, unit.MeshFilter.Material);

        unit.Dispose();
        Runtime.Frame();
        Assert.Equal((true, false, null), (unit.IsDispose(), made.Exists(), GameplayInfoManager.Instance.QueryByTransform(made, 1)));
    }

    [Fact]
    public void Pools_by_template_know_their_own()
    {
        var pools = ObjectPoolManager.Instance;
        pools.CreatePool(tree, 3);
        var taken = Enumerable.Range(0, 4).Select(_ => pools.Spawn(tree)).ToList();
        Assert.Equal((0, 4), (pools.CountPooled(tree), pools.CountSpawned(tree)));
        pools.RecycleAll(tree);
        Assert.Equal((4, 0), (pools.CountPooled(tree), pools.CountSpawned(tree)));
        var stranger = new SceneObject("stranger");
        pools.Recycle(stranger);
        pools.DestroyAll(tree);
        Runtime.Frame();
        Assert.Equal((false, false, 0), (stranger.Exists(), taken[0].Exists(), pools.CountAllPooled()));
    }

    [Fact]
    public void A_place_holds_a_cell_only_within_its_area()
    {
        var place = new SceneObject("place", Runtime.Interface.Root) { LocalPosition = new(200, 0, 0) };
        var filled = 0;
        place.Add<UIReuseable>().Init(tree, new(Vector2.Zero, new(2, 2)), _ => filled++);
        foreach (var (x, children) in (ReadOnlySpan<(float, int)>)[(2, 0), (0, 1), (1, 1), (-0.1f, 0), (1.9f, 1)])
        {
            place.Position = new(x, 0, 0);
            Runtime.Frame(0.05);
            Assert.Equal(children, place.Children.Count);
        }
        Assert.Equal((2, 0), (filled, ObjectPoolManager.Instance.CountPooled(tree)));
    }

    [Fact]
    public void Small_parts_keep_their_size_follow_and_hide()
    {
        var (parent, goal) = (new SceneObject("parent") { LocalScale = new(2, 2, 1) }, new SceneObject("goal") { LocalPosition = new(1.5f, 0, 0) });
        var child = new SceneObject("child", parent);
        child.Add<KeepScale>();
        var near = new SceneObject("near");
        near.Add<DistanceWatcher>().reference = goal;
        Runtime.Frame();
        Runtime.Frame();
        Assert.Equal((new Vector3(0.5f, 0.5f, 1), true), (child.LocalScale, near.ActiveSelf));

        parent.LocalScale = Vector3.Zero;
        goal.LocalPosition = new(1.4f, 0, 0);
        Runtime.Frame();
        Assert.Equal((new Vector3(0.5f, 0.5f, 1), false), (child.LocalScale, near.ActiveSelf));
    }

    /// <summary>Nobody tells a hidden one that the finger was lifted.</summary>
    [Fact]
    public void A_button_that_is_held_acts_in_each_frame_until_the_finger_leaves_it_or_it_is_hidden()
    {
        var (hand, presses) = (new Hand(Runtime), 0);
        var button = new SceneObject("button", Runtime.Interface.Root);
        button.MakeRect().Size = new(100, 100);
        button.Add<TouchArea>();
        button.Add<ButtonLongPress>().onPress += () => presses++;
        foreach (var leave in (Action[])[() => hand.MoveTo(Vector2.Zero, frames: 1), () => button.ActiveSelf = false])
        {
            presses = 0;
            hand.Press(button);
            hand.WaitFrames(9);
            leave();
            hand.Release();
            button.ActiveSelf = true;
            hand.WaitFrames(5);
            Assert.Equal(10, presses);
        }
    }

    [Fact]
    public void A_way_to_another_thing_ends_there_also_below_a_turned_parent()
    {
        var goal = new SceneObject("goal") { LocalPosition = new(2.1f, 3.3f, 0) };
        var player = new SceneObject("thing", new SceneObject("parent") { LocalScale = new(0.37f), LocalAngles = new(0, 0, 7) }).Add<AnimCurvePlayer>();
        player.targetTransform = goal;
        Runtime.Frame();
        player.isPlay = true;
        var frames = 0;
        for (; player.isPlay && frames < 20; frames++)
            Runtime.Frame(0.1);
        Assert.InRange(frames, 10, 11);
        Assert.Equal(0, Vector3.Distance(goal.Position, player.Object.Position), 0.001f);
    }

    [Fact]
    public void A_figure_plays_the_clip_of_a_number()
    {
        var puppet = new SceneObject("figure").Add<Puppet>();
        puppet.Rig = new([new Bone("all", -1, default)], [], [new Clip("rest", 1), new Clip("walk", 1)]);
        var change = puppet.Object.Add<SkeletonAnimationChange>();
        change.m_skeletonImage = puppet;
        foreach (var (number, name) in (ReadOnlySpan<(int, string)>)[(1, "walk"), (7, "walk"), (0, "rest")])
        {
            change.AnimationIndex_Int = number;
            Runtime.Frame();
            Assert.Equal((name, name), (change.PlayName, puppet.Current!.Clip!.Name));
        }
    }
}
