namespace Willowmend.Engine.Tests.Data;

public sealed class PreferencesTests : RuntimeTest
{
    readonly string folder = Directory.CreateTempSubdirectory("preferences").FullName;

    [Fact]
    public void Values_come_back_large_ones_in_files_of_their_own()
    {
        var large = string.Concat(Enumerable.Repeat("Zwölf 十二 ", 1000));
        using (var first = new Preferences(folder))
        {
            first.Set("volume", 0.1f);
            first.Set("level", -7);
            first.Set("Save/Data", large);
            first.Set("gone", large);
            first.SaveNow();
            first.Set("Save/Data", large + "!");
            first.Delete("gone");
        }
        using var second = new Preferences(folder);
        Assert.Equal((0.1f, -7, large + "!", false), (second.GetFloat("volume"), second.GetInt("level"), second.GetText("Save/Data"), second.Has("gone")));
        Assert.Equal(5, second.GetInt("missing", 5));
        Assert.Single(Directory.GetFiles(folder, "*.txt"));
    }

    [Fact]
    public void A_write_that_was_cut_short_leaves_the_last_whole_state()
    {
        using (var first = new Preferences(folder))
        {
            first.Set("document", new string('a', 5000));
            first.Set("version", 1);
        }
        // The new large file is there, the index that names it is not.
        File.WriteAllText(Path.Combine(folder, "document.half.txt"), new string('b', 3000));
        File.WriteAllText(Path.Combine(folder, "preferences.json.new"), "{ \"Val");

        using var second = new Preferences(folder);
        Assert.Equal((new string('a', 5000), 1), (second.GetText("document"), second.GetInt("version")));
        Assert.False(File.Exists(Path.Combine(folder, "document.half.txt")));
    }

    [Theory]
    [InlineData("preferences.json")]
    [InlineData("preferences.json", "preferences.spare.json")]
    public void A_damaged_index_is_kept_aside_and_its_spare_takes_over(params string[] damaged)
    {
        var document = new string('a', 5000);
        using (var first = new Preferences(folder))
            first.Set(("document", document), ("version", "1"));
        foreach (var name in damaged)
            File.WriteAllText(Path.Combine(folder, name), "{ \"Values\": { \"a");

        var isLost = damaged.Length == 2;
        for (var start = 0; start < 2; start++)
        {
            using var preferences = new Preferences(folder);
            Assert.Equal(isLost ? ("", 0) : (document, 1), (preferences.GetText("document"), preferences.GetInt("version")));
        }
        Assert.Equal(isLost ? 3 : 1, Directory.GetFiles(folder, "*.damaged-*").Length);
        Assert.Contains("damaged", Complaints[0]);
        Complaints.Clear();
    }

    [Theory]
    [InlineData("{}")]
    [InlineData("""{ "Values": {}, "Files": null }""")]
    [InlineData("""{ "Values": {}, "Files": { "document": null } }""")]
    public void An_index_that_nobody_wrote_here_does_not_pass_for_an_empty_one(string index)
    {
        var document = new string('a', 5000);
        using (var first = new Preferences(folder))
            first.Set(("document", document), ("version", "1"));
        File.WriteAllText(Path.Combine(folder, "preferences.json"), index);

        using var second = new Preferences(folder);
        Assert.Equal((document, 1), (second.GetText("document"), second.GetInt("version")));
        Assert.Contains(Complaints, static text => text.Contains("were read from", StringComparison.Ordinal));
        Complaints.Clear();
    }

    [Fact]
    public void A_large_value_that_was_changed_from_outside_is_known()
    {
        using (var first = new Preferences(folder))
            first.Set("document", new string('a', 5000));
        File.WriteAllText(Directory.GetFiles(folder, "*.txt").Single(), new string('b', 5000));
        using var second = new Preferences(folder);
        Assert.True(second.IsDamaged("document"));
        second.Set("document", "new");
        Assert.False(second.IsDamaged("document"));
        Complaints.Clear();
    }

    [Fact]
    public void A_full_disk_loses_nothing_is_reported_once_and_leaves_no_remains()
    {
        using var preferences = new Preferences(folder);
        // A folder where the index belongs makes every write fail.
        Directory.CreateDirectory(Path.Combine(folder, "preferences.json"));
        preferences.Set("a", new string('a', 5000));
        preferences.SaveNow();
        var failures = 0;
        preferences.WriteFailed += _ => failures++;
        preferences.SaveNow();
        preferences.SaveNow();
        Assert.Equal(1, failures);
        // The next try may be under way.
        Assert.True(SpinWait.SpinUntil(() => Directory.GetFiles(folder).Length == 0, 10_000));
        Directory.Delete(Path.Combine(folder, "preferences.json"));

        preferences.Set("b", 2);

        Assert.True(SpinWait.SpinUntil(() => File.Exists(Path.Combine(folder, "preferences.spare.json")), 10_000));
        Complaints.Clear();
        using var again = new Preferences(folder);
        Assert.Equal((5000, 2), (again.GetText("a").Length, again.GetInt("b")));
    }

    /// <summary>As virus scanners and backups do. Windows lets nobody replace or delete a file meanwhile.</summary>
    [Fact]
    public void What_somebody_reads_for_a_moment_is_written_all_the_same()
    {
        using var preferences = new Preferences(folder);
        preferences.Set("document", new string('a', 5000));
        preferences.SaveNow();
        var readers = Directory.GetFiles(folder).Select(File.OpenRead).ToList();
        _ = Task.Delay(300).ContinueWith(_ => readers.ForEach(static reader => reader.Dispose()));

        preferences.Set("document", new string('b', 5000));

        Assert.True(preferences.SaveNow());
        Assert.Single(Directory.GetFiles(folder, "*.txt"));
    }

    /// <summary>Other systems hold no file against a reader.</summary>
    [Fact]
    public void What_somebody_holds_for_a_moment_is_read_all_the_same()
    {
        if (!OperatingSystem.IsWindows())
            return;
        using (var first = new Preferences(folder))
            first.Set(("document", new string('a', 5000)), ("version", "1"));
        var holders = Directory.GetFiles(folder).Select(static file => File.Open(file, FileMode.Open, FileAccess.Read, FileShare.None)).ToList();
        _ = Task.Delay(300).ContinueWith(_ => holders.ForEach(static holder => holder.Dispose()));

        using var second = new Preferences(folder);

        Assert.Equal((5000, 1), (second.GetText("document").Length, second.GetInt("version")));
    }

    [Fact]
    public void After_a_start_from_the_spare_a_change_reaches_the_disk_by_itself()
    {
        using (var first = new Preferences(folder))
            first.Set("a", 1);
        File.Delete(Path.Combine(folder, "preferences.json"));
        using var second = new Preferences(folder);
        Complaints.Clear();

        second.Set("b", 2);

        Assert.True(SpinWait.SpinUntil(() => File.Exists(Path.Combine(folder, "preferences.json")), 10_000));
        Assert.Contains("\"b\"", File.ReadAllText(Path.Combine(folder, "preferences.json")));
    }

    /// <summary>As after a copy of the folder that was cut short, or when something else deleted a file.</summary>
    [Fact]
    public void Where_the_index_names_a_missing_file_the_spare_counts_and_what_is_there_is_kept()
    {
        var index = Path.Combine(folder, "preferences.json");
        var old = Save('a');
        var oldIndex = File.ReadAllText(index);
        var kept = File.ReadAllText(old);
        File.Delete(Save('b'));
        File.WriteAllText(old, kept);

        using (var lost = new Preferences(folder))
            Assert.False(lost.Has("document"));
        Assert.Equal(kept, File.ReadAllText(Directory.GetFiles(folder, "*.damaged-*").Single()));

        File.Move(Directory.GetFiles(folder, "*.damaged-*").Single(), old);
        File.WriteAllText(Path.Combine(folder, "preferences.spare.json"), oldIndex);
        using (var found = new Preferences(folder))
            Assert.Equal(kept, found.GetText("document"));
        Complaints.Clear();

        string Save(char letter)
        {
            using (var preferences = new Preferences(folder))
                preferences.Set("document", new string(letter, 5000));
            return Directory.GetFiles(folder, "*.txt").Single();
        }
    }

    public override void Dispose()
    {
        Directory.Delete(folder, recursive: true);
        base.Dispose();
    }
}
