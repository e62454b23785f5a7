namespace Willowmend.Game.Tests.Decoration;

public sealed class GameObjectPoolTests : TableTest
{
    const string Bubble = "Prefabs/Bubble";

    readonly GameObjectPoolManager pools;

    public GameObjectPoolTests()
    {
        var assets = new MemoryAssets();
        assets.Add(Bubble, new Template(new("Bubble")));
        Runtime.Assets.Add(assets);
        pools = new();
    }

    [Fact]
    public void Twice_as_many_are_made_whenever_none_is_left_and_those_that_return_are_used_again()
    {
        var used = new List<SceneObject>();
        foreach (var made in new[] { 1, 3, 3, 7 })
        {
            used.Add(pools.SpawnGameObject(Bubble)!);
            Assert.Equal(made, pools.Root.Children[0].Children.Count);
        }
        Assert.All(used, bubble => Assert.True(bubble.ActiveSelf));

        pools.RecycleGameObject(used[1]);
        Assert.False(used[1].ActiveSelf);
        pools.RecycleGameObject(used[1]);
        Assert.Single(Complaints);
        Complaints.Clear();
        Assert.Equal([.. Enumerable.Repeat(true, 3), false], Enumerable.Range(0, 4).Select(_ => pools.SpawnGameObject(Bubble) != used[1]));

        pools.RecycleAllSpawnedObjects();
        Assert.All(used, bubble => Assert.False(bubble.ActiveSelf));
    }

    [Fact]
    public void A_missing_template_is_told_of_once()
    {
        Assert.Null(pools.SpawnGameObject("Prefabs/Bauble"));
        Assert.Null(pools.SpawnGameObject("Prefabs/Bauble"));
        Assert.Single(Complaints);
        Complaints.Clear();
    }
}
