/*
 * Tests which player a login leads to, by device, refresh token, Facebook or Apple, and what ends
 * a session or a whole player. Each test starts its own server and talks to it through TestPlayer,
 * which acts as one device and keeps the answer of its last login. Join returns a player who is
 * logged in already; one made with new has yet to call LogIn. Refusals are compared by their
 * ErrorCode.
 */
namespace Willowmend.GameServer.Tests;

public class AccountTests
{
    [Fact]
    public async Task Knows_a_device_again_after_a_restart_and_keeps_its_tokens()
    {
        await using var server = await TestServer.Start();
        var phone = await server.Join("phone");
        var tablet = await server.Join("tablet");
        await server.Restart();

        // Acts as the same device after a new start: it takes the address from Host after the
        // restart and brings the old token, which must work before any new login.
        var again = new TestPlayer(server.Host.Address, server.Host.ApiSecret, "phone") { Token = phone.Token };
        Assert.Equal(ErrorCode.Success, (await again.Send<SListMail>("GET", "/api/mail", new CListMail())).Code);
        await again.LogIn();

        // Without this, ids that were all left at 0 would pass as the same player.
        Assert.NotEqual(0ul, phone.Login.PlayerId);
        Assert.Equal(phone.Login.PlayerId, again.Login.PlayerId);
        Assert.NotEqual(tablet.Login.PlayerId, again.Login.PlayerId);
    }

    [Fact]
    public async Task Ends_a_login_after_a_day_and_renews_it_by_the_refresh_token()
    {
        await using var server = await TestServer.Start();
        var player = await server.Join("phone");
        var id = player.Login.PlayerId;

        // Expire is a span in milliseconds, so one more puts the clock just past it. The refresh
        // token must outlast it, and the mail call after the login shows that the new token is in
        // use.
        server.Clock.Advance(TimeSpan.FromMilliseconds(player.Login.Expire + 1));

        Assert.Equal(ErrorCode.TokenExpireError, (await player.Send<SListMail>("GET", "/api/mail", new CListMail())).Code);
        Assert.Equal(ErrorCode.Success, (await player.LogIn(new CLogin { RefreshToken = player.Login.RefreshToken })).Code);
        Assert.Equal(id, player.Login.PlayerId);
        Assert.Equal(ErrorCode.Success, (await player.Send<SListMail>("GET", "/api/mail", new CListMail())).Code);
    }

    [Fact]
    public async Task Refuses_logins_that_prove_nothing()
    {
        await using var server = await TestServer.Start();
        var player = new TestPlayer(server.Host.Address, server.Host.ApiSecret, "phone");

        Assert.Equal(ErrorCode.ChecksumError, (await player.LogIn(new CLogin { Checksum = new string('0', 40) })).Code);
        // An empty CLogin names no account at all, unlike LogIn without an argument, which goes by
        // the device.
        Assert.Equal(ErrorCode.ParameterError, (await player.LogIn(new CLogin())).Code);
        Assert.Equal(ErrorCode.TokenExpireError, (await player.LogIn(new CLogin { RefreshToken = "guess" })).Code);
        Assert.Equal(ErrorCode.FacebookAuthExpireError, (await player.LogIn(new CLogin { FacebookToken = "guess" })).Code);
        // The identity token is not enough by itself; the login that succeeds with it elsewhere in
        // this class also sends an AppleAuthorizationCode.
        Assert.Equal(ErrorCode.AppleIdAuthExpireError, (await player.LogIn(new CLogin { AppleIdentityToken = "test:ann" })).Code);
    }

    [Fact]
    public async Task Finds_a_bound_player_from_another_device_and_logs_the_first_one_out()
    {
        await using var server = await TestServer.Start();
        var phone = await server.Join("phone");
        var tablet = await server.Join("tablet");

        // A test token is made of test, id, name and e-mail, parted by colons; the last two may be
        // left out, as in the next call.
        var bound = await phone.Send<SBindFacebook>("POST", "/api/account/facebook", new CBindFacebook { FacebookToken = "test:ann:Ann:ann@example.org" });
        var taken = await tablet.Send<SBindFacebook>("POST", "/api/account/facebook", new CBindFacebook { FacebookToken = "test:ann" });
        await tablet.LogIn(new CLogin { FacebookToken = "test:ann" });

        Assert.Equal(("ann", "Ann", "ann@example.org"), (bound.Body.FacebookId, bound.Body.FacebookName, bound.Body.FacebookEmail));
        Assert.Equal(ErrorCode.FacebookAlreadyBindedError, taken.Code);
        // Binding ann to the tablet's own player was refused, but logging in as ann moves the
        // tablet to the phone's player. That ends the phone's session: its refresh token now gives
        // RefreshTokenExpireError, where an unknown one gives TokenExpireError.
        Assert.Equal((phone.Login.PlayerId, "ann"), (tablet.Login.PlayerId, tablet.Login.FacebookId));
        Assert.Equal(ErrorCode.TokenExpireError, (await phone.Send<SListMail>("GET", "/api/mail", new CListMail())).Code);
        Assert.Equal(ErrorCode.RefreshTokenExpireError, (await phone.LogIn(new CLogin { RefreshToken = phone.Login.RefreshToken })).Code);
    }

    /// <summary>
    /// This player begins with Apple and has not logged in by device before. Unbinding must
    /// therefore leave the device as a way back, or the plain LogIn would end at a new player.
    /// </summary>
    [Fact]
    public async Task Keeps_a_player_reachable_after_the_last_binding_is_gone()
    {
        await using var server = await TestServer.Start();
        var phone = new TestPlayer(server.Host.Address, server.Host.ApiSecret, "phone");
        await phone.LogIn(new CLogin { AppleIdentityToken = "test:ann", AppleAuthorizationCode = "code" });
        var id = phone.Login.PlayerId;

        Assert.Equal(ErrorCode.Success, (await phone.Send<SUnbindApple>("POST", "/api/account/apple/logout", new CUnbindApple())).Code);
        await phone.LogIn();

        Assert.Equal((id, ""), (phone.Login.PlayerId, phone.Login.AppleAccountId));
    }

    /// <summary>
    /// Guest and visitor share the device "tablet", which belongs to the guest. Facebook is the
    /// visitor's one way in, so the unbinding is refused: afterwards the device would lead to the
    /// guest, and nothing to ann.
    /// </summary>
    [Fact]
    public async Task Leaves_a_device_to_the_player_who_has_it()
    {
        await using var server = await TestServer.Start();
        var guest = await server.Join("tablet");
        var id = guest.Login.PlayerId;
        var visitor = new TestPlayer(server.Host.Address, server.Host.ApiSecret, "tablet");
        await visitor.LogIn(new CLogin { FacebookToken = "test:ann" });
        var ann = visitor.Login.PlayerId;

        Assert.Equal(ErrorCode.ParameterError, (await visitor.Send<SUnbindFacebook>("POST", "/api/account/facebook/logout", new CUnbindFacebook())).Code);

        await guest.LogIn();
        await visitor.LogIn(new CLogin { FacebookToken = "test:ann" });
        Assert.Equal((id, ann), (guest.Login.PlayerId, visitor.Login.PlayerId));
    }

    [Fact]
    public async Task Forgets_a_deleted_player()
    {
        await using var server = await TestServer.Start();
        var player = await server.Join("phone");
        var id = player.Login.PlayerId;
        // The unusual name is put into the profile, a reply and a mail, so that a search can show
        // whether anything of the player is left.
        await player.Send<SCreateProfile>("POST", "/api/profile", new CCreateProfile { Profile = new Profile { Json = "{\"name\":\"Zebrafinch\"}", Version = 3 } });
        server.Edit("replies/1.json", $$"""{ "player": {{id}}, "sent": "2026-01-01T08:00:00Z", "message": "Dear Zebrafinch," }""");
        // id + 1 is the number of some other player, whose reply and mail have to outlive the
        // deletion.
        server.Edit("replies/2.json", $$"""{ "player": {{id + 1}}, "sent": "2026-01-01T08:00:00Z", "message": "Dear other," }""");
        server.Edit("mails/alone.json", $$"""{ "texts": { "en": { "title": "", "message": "Dear Zebrafinch," } }, "players": [{{id}}] }""");
        server.Edit("mails/both.json", $$"""{ "texts": { "en": { "title": "", "message": "Dear both" } }, "rewards": [{ "id": 101, "count": 1 }], "players": [{{id}}, {{id + 1}}] } // {{id + 1}} was first""");

        Assert.Equal(ErrorCode.Success, (await player.Send<SDeleteAccount>("POST", "/api/account/confirm_delete", new CDeleteAccount { Confirm = true })).Code);
        Assert.Equal(["2.json"], Directory.GetFiles(Path.Combine(server.Live, "replies")).Select(Path.GetFileName));
        Assert.False(File.Exists(Path.Combine(server.Live, "mails/alone.json")));
        // The space after the bracket is what remains when the first id and its comma are cut out,
        // so the mail is changed in place and not written anew.
        Assert.Contains($"\"players\": [ {id + 1}]", File.ReadAllText(Path.Combine(server.Live, "mails/both.json")));
        // The pattern also takes in SQLite's side files such as server.db-wal, where deleted text
        // can linger after the row is gone.
        Assert.DoesNotContain(Directory.GetFiles(server.Folder, "server.db*"), file => Read(file).Contains("Zebrafinch"));
        Assert.Equal(ErrorCode.TokenExpireError, (await player.Send<SGetProfile>("GET", "/api/profile", new CGetProfile())).Code);
        await player.LogIn();

        // Replies and mails name players by number, so a reused id would hand the old player's
        // post to the new one.
        Assert.NotEqual(id, player.Login.PlayerId);
        Assert.Equal(ErrorCode.ProfileNotExistsError, (await player.Send<SGetProfile>("GET", "/api/profile", new CGetProfile())).Code);
    }

    [Fact]
    public async Task Who_is_deleted_by_an_operators_own_tool_leaves_nothing_and_may_begin_anew()
    {
        await using var server = await TestServer.Start();
        var player = await server.Join("phone");
        await player.Send<SCreateProfile>("POST", "/api/profile", new CCreateProfile { Profile = new Profile { Json = "{}", Version = 3 } });

        // With foreign keys off, SQLite removes the player's row and leaves the rows that refer to
        // it. The server must treat these as gone: the refresh token fails, the device may begin
        // anew, and no old profile turns up.
        server.Change($"PRAGMA foreign_keys = OFF; DELETE FROM player WHERE id = {player.Login.PlayerId}");

        Assert.Equal(ErrorCode.TokenExpireError, (await player.LogIn(new CLogin { RefreshToken = player.Login.RefreshToken })).Code);
        Assert.Equal(ErrorCode.Success, (await player.LogIn()).Code);
        Assert.Equal(ErrorCode.ProfileNotExistsError, (await player.Send<SGetProfile>("GET", "/api/profile", new CGetProfile())).Code);
    }

    /// <summary>Also while the server has it open.</summary>
    static string Read(string file)
    {
        // The server has the database open for writing, so the share mode must allow that, or
        // Windows would refuse to open the file. Bytes that are not UTF-8 are replaced while
        // reading, which leaves a plain ASCII name findable.
        using var text = new StreamReader(new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
        return text.ReadToEnd();
    }
}
