namespace Willowmend.Game.Tests.Decoration;

/// <summary>A village of two areas without anything to be seen: a yard with a gate, a well and a kennel for keys, and a garden with a swing.</summary>
public abstract class DecorationTest : PlayerTest
{
    protected const int Gate = 1, Well = 2, Kennel = 3, Swing = 4;
    protected const int Yard = 101, Garden = 102;
    protected const int Coins = (int)Gameplay.UserData.ResourceId.Coin;

    protected DecorationTest()
    {
        var host = new SubSystemManager();
        host.AddSubSystem<CoroutineManager>("Framework");
        host.AddSubSystem<AssetCheckManager>();
        Table("decoration/worlds", """[{"id":1,"areaIds":[101,102]}]""");
        Table("decoration/areas", """[{"id":101,"stages":[11],"nextAreaId":102,"isDefaultUnlock":1},{"id":102,"stages":[12]}]""");
        Table("decoration/stages", """[{"id":11,"nodes":[1,2,3]},{"id":12,"nodes":[4]}]""");
        Table("decoration/nodes", """
            [
                {"id":1,"costId":102,"price":20,"defaultItem":10,"itemList":[11,12],"rewardId":[104],"rewardNumber":[4],"suggestLevel":2},
                {"id":2,"costId":102,"price":30,"defaultItem":20,"itemList":[21],"dependNodeIds":[1],"rewardId":[104],"rewardNumber":[5],"suggestLevel":1},
                {"id":3,"costId":103,"price":6,"defaultItem":30,"itemList":[31,32],"dependNodeIds":[1]},
                {"id":4,"costId":102,"price":50,"defaultItem":40,"itemList":[41,42]}
            ]
            """);
        Table("decoration/item", "[" + string.Join(",", new[] { 10, 11, 12, 20, 21, 30, 31, 32, 40, 41, 42 }.Select(id => $$"""{"id":{{id}}}""")) + "]");
        Table("decoration/days", """
            [{"id":1,"nodeNumber":2,"rewardIndex":[2],"rewardId":["101"],"rewardNum":["7"],"retrieveRewardId":[101],"retrieveRewardNum":[3]},{"id":2,"nodeNumber":4}]
            """);
        DecorationConfigManager.Instance.InitConfigs(checkInit: false);
    }

    protected static DecoManager Village => DecoManager.Instance;
    protected static DecoNode Place(int id) => DecoWorld.NodeLib[id];

    /// <summary>Builds the village from the save, as at each start.</summary>
    protected static void Build()
    {
        Village.LoadWorlds();
        Village.ShowWorld(1, fromLogin: true, focusToSuggestNode: false);
    }

    /// <summary>Does what the player does with a place: buys it and gives it its first look.</summary>
    protected static void Restore(int id, int look)
    {
        Place(id).Buy();
        Place(id).PayFirstLook();
        Village.ChangeItemAsync(Place(id), Village.FindItem(look), firstUnlock: true, null);
    }

    /// <summary>What the save holds of a place.</summary>
    protected static StorageNode Saved(int area, int stage, int node) =>
        AssetCheckManager.GetStorageNode(1, area, stage, node)!;
}
