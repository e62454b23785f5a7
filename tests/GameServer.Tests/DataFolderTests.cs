namespace Willowmend.GameServer.Tests;

/// <summary>What a start makes of the data folder that it finds.</summary>
public class DataFolderTests
{
    /// <summary>The first bytes say what the file is; one wrong among them makes it seem another format, or another server's.</summary>
    [Theory]
    [InlineData(0, 3000)]
    [InlineData(20_000, 3000)]
    [InlineData(18, 1)]
    [InlineData(47, 1)]
    [InlineData(60, 1)]
    [InlineData(63, 1)]
    public async Task A_damaged_database_makes_way_for_a_new_one_where_that_is_allowed(int at, int count)
    {
        await using var server = await TestServer.Start();
        var player = await server.Join("phone");
        await player.Send<SCreateProfile>("POST", "/api/profile", new CCreateProfile { Profile = new Profile { Json = new string('a', 50_000), Version = 3 } });

        await server.Restart(() => Damage(Path.Combine(server.Folder, "server.db"), at, count), with: options => options with { RenewDamaged = true });

        Assert.Single(Directory.GetFiles(server.Folder, "server.db.damaged-*"));
        var again = new TestPlayer(server.Host.Address, server.Host.ApiSecret, "phone");
        // Error 17 would tell the player that somebody is playing elsewhere.
        Assert.Equal(ErrorCode.TokenExpireError, (await again.LogIn(new CLogin { RefreshToken = player.Login.RefreshToken })).Code);
        Assert.Equal(ErrorCode.Success, (await again.LogIn()).Code);
    }

    /// <summary>On Windows nobody can write meanwhile, and a database that takes nothing may be a damaged one.</summary>
    [Fact]
    public async Task A_database_that_a_backup_reads_makes_way_for_no_other()
    {
        await using var server = await TestServer.Start();
        await server.Restart(() =>
        {
            var backup = File.OpenRead(Path.Combine(server.Folder, "server.db"));
            _ = Task.Delay(2000).ContinueWith(_ => backup.Dispose());
        }, options => options with { RenewDamaged = true });
        Assert.Empty(Directory.GetFiles(server.Folder, "server.db.damaged-*"));
    }

    /// <summary>The obvious way to bring a copy back leaves the journal of the other one beside it.</summary>
    [Fact]
    public async Task A_server_that_cannot_read_its_database_does_not_listen_and_says_what_to_do()
    {
        await using var server = await TestServer.Start();
        var file = Path.Combine(server.Folder, "server.db");
        await server.Join("phone");

        var error = await Assert.ThrowsAsync<InvalidDataException>(() => server.Restart(() => Damage(file, 20_000, 3000)));
        Assert.Contains(".restore", error.Message);

        File.Delete(file);
        await server.Restart();
    }

    /// <summary>After a disk is lost there may be nothing but a copy of the database.</summary>
    [Fact]
    public async Task A_copy_of_the_database_in_a_new_folder_gets_the_files_that_come_with_the_server()
    {
        await using var server = await TestServer.Start();
        var before = Files();

        await server.Restart(() => Directory.Delete(server.Live, recursive: true));

        Assert.Equal(before, Files());

        string[] Files() => [.. Directory.GetFiles(server.Live, "*", SearchOption.AllDirectories).Order()];
    }

    /// <summary>Letters and answers name players by their numbers.</summary>
    [Fact]
    public async Task No_number_of_a_player_is_given_twice_also_where_the_database_is_lost()
    {
        await using var server = await TestServer.Start();
        var ann = (await server.Join("ann")).Login.PlayerId;
        server.Clock.Advance(TimeSpan.FromSeconds(2));
        await server.Restart(() => Array.ForEach(Directory.GetFiles(server.Folder, "server.db*"), File.Delete));

        Assert.True((await server.Join("ben")).Login.PlayerId > ann);
    }

    [Fact]
    public async Task What_a_start_left_half_written_is_written_anew()
    {
        await using var server = await TestServer.Start();
        var (coupon, secret) = (Path.Combine(server.Live, "coupons/BRIDGE.json"), Path.Combine(server.Folder, "secret.txt"));
        var whole = File.ReadAllText(coupon);

        server.Change("DELETE FROM stock_file WHERE path LIKE '%BRIDGE%'");
        await server.Restart(() =>
        {
            File.WriteAllText(coupon, whole[..20]);
            File.WriteAllText(secret, "");
        });

        Assert.Equal(whole, File.ReadAllText(coupon));
        Assert.Equal(ErrorCode.Success, (await new TestPlayer(server.Host.Address, File.ReadAllText(secret), "phone").LogIn()).Code);
    }

    [Fact]
    public async Task Events_go_on_after_a_line_that_was_cut_short_and_after_a_disk_that_refused_them()
    {
        await using var server = await TestServer.Start();
        await server.Restart(with: options => options with { KeepEvents = true });
        Assert.Equal(ErrorCode.Success, await Tell(1));

        var file = Directory.GetFiles(Path.Combine(server.Folder, "events")).Single();
        await server.Restart(() => File.WriteAllText(file, File.ReadAllText(file).TrimEnd()[..^1]));
        Assert.Equal(ErrorCode.Success, await Tell(2));
        Assert.Equal(2, File.ReadLines(file).Count());

        File.Move(file, file + ".old");
        Directory.CreateDirectory(file);
        Assert.Equal(ErrorCode.UnknownError, await Tell(3));
        Directory.Delete(file);
        Assert.Equal(ErrorCode.Success, await Tell(3));
        Assert.Single(File.ReadLines(file));

        async Task<ErrorCode> Tell(ulong sequence) => (await new TestPlayer(server.Host.Address, server.Host.ApiSecret, "phone").Send<SSendEvents>("POST", "/bi", new CSendEvents
        {
            BiEvents = { new BiEvent { PayloadType = nameof(BiEventCommon), Common = new() { DeviceId = "phone", Sequence = sequence } } },
        })).Code;
    }

    [Fact]
    public async Task Only_its_owner_reads_what_the_server_knows_of_players()
    {
        if (OperatingSystem.IsWindows())
            return;
        await using var server = await TestServer.Start();
        await server.Restart(with: options => options with { KeepEvents = true });
        await (await server.Join("phone")).Send<SSendEvents>("POST", "/bi", new CSendEvents { BiEvents = { new BiEvent() } });

        foreach (var file in Directory.GetFiles(server.Folder).Append(Directory.GetFiles(Path.Combine(server.Folder, "events")).Single()))
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
    }

    [Fact]
    public async Task Addresses_of_pictures_lead_through_the_proxy()
    {
        await using var server = await TestServer.Start();
        await server.Restart(with: options => options with { PublicAddress = "https://play.example.org/" });
        var player = await server.Join("phone");

        var notices = (await player.Send<SListAnnouncements>("GET", "/announcement", new CListAnnouncements())).Body.Announcement;

        Assert.All(notices, notice => Assert.StartsWith("https://play.example.org/pictures/", notice.ImgUrl));
        Assert.NotEmpty(notices);
    }

    static void Damage(string file, int at, int count)
    {
        var bytes = File.ReadAllBytes(file);
        foreach (ref var one in bytes.AsSpan(at, count))
            one ^= 1;
        File.WriteAllBytes(file, bytes);
    }
}
