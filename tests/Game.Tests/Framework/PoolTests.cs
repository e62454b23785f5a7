namespace Willowmend.Game.Tests.Framework;

public sealed class PoolTests : RuntimeTest
{
    [Fact]
    public void Named_pools_reuse_the_longest_at_rest_and_let_spare_ones_go_after_two_minutes()
    {
        var made = 0;
        var pools = ObjectPoolManager.Instance;
        pools.CreatePool("star", 2, name => new SceneObject(name + ++made));
        var taken = Enumerable.Range(0, 4).Select(_ => pools.Spawn("star")!).ToList();
        Assert.Equal(4, made);
        Assert.All(taken, star => Assert.True(star.IsActive));
        taken.ForEach(star => pools.DeSpawn("star", star));
        pools.DeSpawn("star", taken[0]);
        Assert.Same(taken[0], pools.Spawn("star"));
        pools.DeSpawn("star", taken[0]);

        for (var second = 0; second < 115; second++)
            Runtime.Frame(1);
        Assert.All(taken, star => Assert.True(star.Exists()));
        for (var second = 0; second < 400; second++)
            Runtime.Frame(1);
        Assert.Equal([taken[3], taken[0]], taken.Where(star => star.Exists()).OrderByDescending(star => star.Id));
        Assert.Null(pools.Spawn("unknown"));
    }

    [Fact]
    public void A_simple_pool_keeps_what_its_capacities_allow()
    {
        var root = new SceneObject("root") { ActiveSelf = false };
        var pool = new SimpleGameObjectPool(root);
        pool.SetCapacity(freeCapacity: 1, totalCapacity: 1);
        var (a, b) = (pool.Create(), pool.Create());
        Assert.False(pool.Release(a));
        Assert.True(pool.Release(b));
        Assert.Same(a, pool.Create());
        pool.Clear();
        Assert.True(pool.Release(a));
    }

    /// <summary>Else two views would draw into the same one.</summary>
    [Fact]
    public void A_texture_that_comes_back_twice_is_handed_out_once()
    {
        var textures = new SubSystemManager().AddSubSystem<RenderTextureFactory>("Framework")!;
        var texture = textures.Create("first", 512, 256);
        textures.Destroy(texture);
        textures.Destroy(texture);
        Assert.NotSame(texture, textures.Create("upright", 256, 512));
        Assert.Same(texture, textures.Create("second", 512, 256));
        Assert.NotSame(texture, textures.Create("third", 512, 256));
    }

    [Fact]
    public void A_ring_puts_new_nodes_behind_its_tail()
    {
        var ring = new CircleLinkedList<string>();
        ring.Add("a");
        ring.InsertNext(ring.headNode!, "b");
        ring.InsertPrevious(ring.headNode!, "c");
        ring.Add("d");
        Assert.Equal(["a", "b", "c", "d"], Enumerable.Range(0, 4).Select(i => ring[i]!.Value));
        Assert.Null(ring[4]);
        Assert.Same(ring.headNode, ring.tailNode!.Next);
        ring.Remove(ring.headNode);
        Assert.Equal(("b", 3), (ring.headNode!.Value, ring.Count));
    }
}
