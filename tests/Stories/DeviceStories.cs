using System.Text.RegularExpressions;
using Microsoft.Data.Sqlite;

namespace Willowmend.Stories;

/// <summary>One player on several devices, and one who leaves for good.</summary>
public class DeviceStories
{
    const string Settings = "UIHomeMain/Root/Views/MainGroup/RightGroup/TopGroup/ButtonSet";
    const string Word = "biscuit7";

    static StorageHome Home => Story.Save<StorageHome>();

    /// <summary>The village is bound on the first device, opened on the second, and then goes on at both while the first has no line.</summary>
    [Theory]
    [InlineData("Progress1", 6, 9)]
    [InlineData("Progress2", 9, 6)]
    public void Two_devices_share_a_village_and_no_choice_is_final(string choice, int chosen, int other)
    {
        using var first = Story.AtHome(withServer: true);
        Home.Level = 5;
        first.Press(Settings);
        first.Press("UIPopupSet/Root/Rows/SaveButton");
        SignIn(first);
        first.WaitFor(() => AccountManager.Instance.HasBindFacebook(), "the village to be bound");
        first.Press("UIPopupNotice/Root/ButtonGroup/ButtonNew");
        first.Upload();
        var player = Story.Save<StorageCommon>().PlayerId;

        using var second = Arrive(first, "laptop");
        second.Press("UILogin/FacebookButton");
        SignIn(second);
        Choose(second, "Progress1");
        second.WaitFor(() => second.Scene == StatusType.Home, "the village");
        Assert.Equal((5, player), (Home.Level, Story.Save<StorageCommon>().PlayerId));
        Home.Level = 6;
        second.Upload();

        using var third = Arrive(second, "");
        // It hears that the village is open elsewhere, and then has no line for a while.
        third.Press("UIPopupNotice/Root/ButtonGroup/ButtonNew");
        third.WaitFor(() => third.Scene == StatusType.BackLogin, "the door");
        third.Runtime.Device.Network = NetworkState.None;
        third.EnterVillage();
        Home.Level = 9;
        third.Runtime.Device.Network = NetworkState.Local;
        third.Wait(31);
        Choose(third, choice);
        if (choice == "Progress1")
        {
            third.Press("UIPopupNotice/Root/ButtonGroup/ButtonNew");
            third.WaitFor(() => third.Scene == StatusType.BackLogin, "the door");
            third.EnterVillage();
        }
        Assert.Equal((chosen, player), (Home.Level, Story.Save<StorageCommon>().PlayerId));

        using var last = third.StartAgain(folder =>
        {
            var saves = new DirectoryInfo(Path.Combine(folder, "saves")).GetFiles();
            Assert.Single(saves).MoveTo(Path.Combine(folder, "saves", "back.json"));
        });
        last.WaitFor(() => last.Scene == StatusType.Login, "the door");
        last.EnterVillage();
        Assert.Equal(other, Home.Level);
    }

    [Fact]
    public void Who_leaves_for_good_leaves_nothing_behind()
    {
        using var game = Story.AtHome(withServer: true);
        Home.Level = 5;
        game.Upload();
        game.Press(Settings);
        game.Press("UIPopupSet/Root/DeleteArchive");
        game.WaitFor(() => game.See("UIPopupDeleteArchive1") != null, "the warning");
        game.Press("UIPopupDeleteArchive1/Root/ConfirmButton");
        game.Wait(5);
        Assert.Null(game.See("UIPopupDeleteArchive2"));
        game.Wait(5);
        game.Press("UIPopupDeleteArchive1/Root/ConfirmButton");
        game.WaitFor(() => game.See("UIPopupDeleteArchive2") != null, "the question");
        game.See("UIPopupDeleteArchive2/Root/InputField")!.Get<TextField>()!.Text = Regex.Match(game.Read("UIPopupDeleteArchive2/Root/Text"), @"\d{4}").Value;
        game.Press("UIPopupDeleteArchive2/Root/ConfirmButton");
        game.WaitFor(() => game.Runtime.IsQuitting, "the end");

        using var next = game.StartAgain(folder =>
        {
            using var database = new SqliteConnection($"Data Source={Path.Combine(folder, "server", "server.db")};Pooling=False");
            database.Open();
            using var command = database.CreateCommand();
            command.CommandText = "SELECT (SELECT count(*) FROM player) + (SELECT count(*) FROM profile) + (SELECT count(*) FROM identity)";
            Assert.Equal(0L, command.ExecuteScalar());
            Assert.DoesNotContain("oken", File.ReadAllText(Path.Combine(folder, "preferences", "preferences.json")));
        });
        next.WaitFor(() => next.See("PrivacyPolicy") != null, "the terms");
        Assert.Equal((0, 0ul), (Home.Level, Story.Save<StorageCommon>().PlayerId));
    }

    static void SignIn(Story game)
    {
        game.WaitFor(() => game.See("UIPopupSaveProgress") != null, "the sign-in");
        game.See("UIPopupSaveProgress/Root/Word")!.Get<TextField>()!.Text = Word;
        game.Press("UIPopupSaveProgress/Root/FBSignButton");
    }

    static void Choose(Story game, string save)
    {
        game.Press($"UIPopupChooseProgress/Root/{save}/Button");
        game.Press($"UIPopupConfirmProgress/Root/{save}/Button");
    }

    static Story Arrive(Story before, string device)
    {
        var game = before.StartAgain(device: device);
        PrivacyModel.Instance.SetPrivacyAgreed(true);
        game.WaitFor(() => game.Scene == StatusType.Login, "the door");
        return game;
    }
}
