/*
 * Checks that an event stays closed until the files it names have been fetched from a local test
 * server. `Publish` puts a file where the server finds it and returns its full name, and
 * `Announce` points the game at the server and hands it an event with such names. `Party` is the
 * event whose state the tests read.
 */
using System.Security.Cryptography;

namespace Willowmend.Game.Tests.Activities;

/// <summary>Events that bring files along, from a real server.</summary>
public sealed class EventFileTests() : ServerTest(Directory.CreateTempSubdirectory("events").FullName)
{
    const string Id = "a party";

    sealed class Party : ActivityEntityBase<Party>, IActivity
    {
        public string Guid => nameof(Party);
    }

    [Fact]
    public void An_event_opens_with_its_last_file_and_fetches_none_twice()
    {
        var (cake, lamps) = (Publish("act_party_cake_3", "cake"), Publish("act_party_lamps_1", "lamps"));
        Announce(cake, lamps);
        Assert.False(Party.Instance.IsOpened());

        Await(() => Party.Instance.IsOpened(), "the files");
        Assert.Equal("cake", File.ReadAllText(FilePathTools.GetBundleLoadPath("act/party/cake.ab")));

        // With the files gone from the server, the event can open after the restart only from what
        // was kept on disk.
        Directory.Delete(Published, recursive: true);
        RestartRuntime();
        Secrets.Use(Runtime.DataFolder, mayMake: true);
        Announce(cake, lamps);
        Assert.True(Party.Instance.IsOpened());
    }

    /// <summary>
    /// The first name lacks number and hash; the others would lead out of the folder once their
    /// underscores become slashes.
    /// </summary>
    [Theory]
    [InlineData("cake.ab")]
    [InlineData("act_.._.._.._cake_3_0123.ab")]
    [InlineData("/etc_cake_3_0123.ab")]
    public void A_name_that_no_file_can_have_keeps_only_its_event_closed(string name)
    {
        Announce(name);
        Assert.False(Party.Instance.IsOpened());
        Assert.Single(Complaints);
        Complaints.Clear();

        // The same event without files opens, so the bad name left nothing behind.
        Announce();
        Assert.True(Party.Instance.IsOpened());
    }

    string Published => Path.Combine(Folder, "content/android/activities", Id);

    string Publish(string name, string text)
    {
        Directory.CreateDirectory(Published);
        // The name ends in the MD5 of the content. The loader's path drops number and hash and
        // turns underscores into slashes: act_party_cake_3 is found as act/party/cake.ab.
        var whole = $"{name}_{Convert.ToHexStringLower(MD5.HashData(System.Text.Encoding.UTF8.GetBytes(text)))}.ab";
        File.WriteAllText(Path.Combine(Published, whole), text);
        return whole;
    }

    void Announce(params string[] files)
    {
        Settings(Server.Address, ("versionfile/Version", "{}"));
        ConfigurationController.Instance.UseServer(Server.Address, Server.ContentAddress);
        ActivityManager.Instance.Register(Party.Instance);
        // `ActivityType` is the same name that `Party` returns as its `Guid`. The start time is
        // the number of files, so announcements with and without files differ in it as well.
        ActivityManager.Instance.ParseActivityServerData(new()
        {
            Activities = { new ResActivity { ActivityId = Id, ActivityType = nameof(Party), StartTime = (ulong)files.Length, EndTime = ulong.MaxValue, ResourcePath = { files } } },
        });
    }
}
