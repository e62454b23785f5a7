using TMatch;

namespace Willowmend.Stories;

/// <summary>The landing: from the village to the ferry and back, and what happens there after a level.</summary>
public sealed class LandingStories
{
    const string Lobby = "UILobbyMain/ScrollView/Viewport/Root/Main/", LevelButton = Lobby + "LevelGroup/LevelButton";

    static StorageTMatch Save => Story.Save<StorageTMatch>();

    [Fact]
    public void From_the_village_through_the_first_level_and_home()
    {
        using var game = Story.AtHome();
        game.ReachLanding();
        Assert.Equal("1", game.Read(Lobby + "LevelGroup/LevelNumber/NumberText"));
        Assert.Equal(("5", "200"), (game.Read("UILobbyMain/TopPanelHome/Root/CurrencyGroup/CurrencyLive/CountText"), game.Read("UILobbyMain/TopPanelHome/Root/CurrencyGroup/CurrencyCoin/CountText")));

        game.WinFromLanding();
        Assert.Equal("2", game.Read(Lobby + "LevelGroup/LevelNumber/NumberText"));

        game.Press(Lobby + "LevelGroup/ExitButton");
        game.WaitFor(() => game.Scene == StatusType.BackHome, "the village");
        game.Press("UIHomeMain/Root/BottomGroup/Middle/TMatch");
        game.WaitFor(() => game.Scene == StatusType.TripleMatchEntry, "the landing");
    }
}
