/*
 * Checks in which folders ResourcesManager looks for a sprite atlas, and in which order, before
 * and after a game mode adds its own folder.
 */
namespace Willowmend.Game.Tests.Sdk.Assets;

public sealed class AtlasTests : RuntimeTest
{
    [Fact]
    public void A_game_mode_finds_its_atlases_in_its_own_folder_and_the_common_ones_first()
    {
        var assets = new MemoryAssets();
        // Each atlas is named after its path, so its Name tells which folder it came from.
        foreach (var path in new[] { "SpriteAtlas/Both", "TMatch/Both", "TMatch/Own", "TMatch/Own.SD" })
            assets.Add(path, new SpriteAtlas(path, [StandIn.Sprite]));
        Runtime.Assets.Add(assets);
        var resources = ResourcesManager.Instance;
        Assert.Null(resources.GetSprite("Own", "StandIn"));
        Assert.Contains("Own", Assert.Single(Complaints));
        Complaints.Clear();

        resources.AddAtlasPrefix("TMatch/");

        // The failed search above must not be remembered, or the new folder would not help.
        Assert.Same(StandIn.Sprite, resources.GetSprite("Own", "StandIn"));
        Assert.Equal("SpriteAtlas/Both", resources.LoadSpriteAtlas("Both")?.Name);
        resources.useSdAtlas = true;
        Assert.Equal("TMatch/Own.SD", resources.LoadSpriteAtlas("Own")?.Name);
    }
}
