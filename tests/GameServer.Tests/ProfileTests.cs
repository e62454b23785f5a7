namespace Willowmend.GameServer.Tests;

public class ProfileTests
{
    [Fact]
    public async Task Stores_a_save_only_over_the_version_that_its_sender_knows()
    {
        await using var server = await TestServer.Start();
        var player = await server.Join("phone");

        Assert.Equal(ErrorCode.ProfileNotExistsError, (await Get(player, 0)).Code);
        Assert.Equal(ErrorCode.ProfileNotExistsError, (await Update(player, 0, "{}", 1)).Code);
        Assert.Equal(ErrorCode.Success, (await Create(player, "first", 5)).Code);
        Assert.Equal(ErrorCode.ProfileExistsError, (await Create(player, "second", 6)).Code);
        Assert.Equal(ErrorCode.Success, (await Get(player, 5)).Code);

        var stored = await Update(player, 5, "third", 9);
        Assert.Equal((ErrorCode.Success, 9ul), (stored.Code, stored.Body.Profile.Version));

        var late = await Update(player, 5, "fourth", 12);
        Assert.Equal((ErrorCode.ProfileVersionConflictionError, "third", 9ul), (late.Code, late.Body.Profile.Json, late.Body.Profile.Version));
        var other = await Get(player, 12);
        Assert.Equal((ErrorCode.ProfileVersionConflictionError, "third", 9ul), (other.Code, other.Body.Profile.Json, other.Body.Profile.Version));
        Assert.Equal(ErrorCode.ParameterError, (await Update(player, 9, "", 13)).Code);
    }

    [Fact]
    public async Task Carries_a_large_save_both_ways()
    {
        await using var server = await TestServer.Start();
        var player = await server.Join("phone");
        var save = string.Concat(Enumerable.Range(0, 200_000).Select(n => (char)('a' + n * 7919 % 26)));

        var request = new CCreateProfile { Profile = new Profile { Json = save, Version = 1 } };
        Assert.Equal(ErrorCode.Success, (await player.Send<SCreateProfile>("POST", "/api/profile", request, gzip: true)).Code);

        Assert.Equal(save, (await Get(player, 0)).Body.Profile.Json);
    }

    /// <summary>Little on the way must not become much on the server's disk.</summary>
    [Fact]
    public async Task A_save_takes_no_more_room_than_it_took_on_the_way()
    {
        await using var server = await TestServer.Start();
        var empty = new CCreateProfile { Profile = new Profile { Json = new('0', 2_000_000), Version = 1 } };
        for (var device = 0; device < 20; device++)
            Assert.Equal(ErrorCode.Success, (await (await server.Join($"device {device}")).Send<SCreateProfile>("POST", "/api/profile", empty, gzip: true)).Code);
        Assert.True(Directory.GetFiles(server.Folder, "server.db*").Sum(file => new FileInfo(file).Length) < 2_000_000);

        var noise = new byte[1_400_000];
        new Random(1).NextBytes(noise);
        var player = await server.Join("phone");
        Assert.Equal(ErrorCode.ParameterError, (await Create(player, Convert.ToBase64String(noise), 1)).Code);
    }

    [Fact]
    public async Task Offers_a_replaced_save_until_the_player_goes_on_from_it()
    {
        await using var server = await TestServer.Start();
        var player = await server.Join("phone");
        await Create(player, "own", 5);

        server.Change($"UPDATE profile SET json = 'rescued', version = version + 1, force = 1 WHERE player = {player.Login.PlayerId}");

        foreach (var known in new[] { 5ul, 6ul })
        {
            var offered = await Get(player, known);
            Assert.Equal((ErrorCode.ProfileVersionConflictionError, "rescued", true), (offered.Code, offered.Body.Profile.Json, offered.Body.Profile.Force));
        }
        Assert.Equal(ErrorCode.ProfileVersionConflictionError, (await Update(player, 5, "own", 6)).Code);
        Assert.Equal(ErrorCode.Success, (await Update(player, 6, "going on", 7)).Code);
        Assert.Equal(ErrorCode.Success, (await Get(player, 7)).Code);
    }

    static Task<Received<SGetProfile>> Get(TestPlayer player, ulong known) =>
        player.Send<SGetProfile>("GET", "/api/profile", new CGetProfile { OldVersion = known });

    static Task<Received<SCreateProfile>> Create(TestPlayer player, string json, ulong version) =>
        player.Send<SCreateProfile>("POST", "/api/profile", new CCreateProfile { Profile = new Profile { Json = json, Version = version } });

    static Task<Received<SUpdateProfile>> Update(TestPlayer player, ulong known, string json, ulong version) =>
        player.Send<SUpdateProfile>("PUT", "/api/profile", new CUpdateProfile { Profile = new Profile { Json = json, Version = version }, OldVersion = known });
}
