using System.Security.Cryptography;
using System.Text;
using Willowmend.Game.Tests.Sdk.Assets;
using Willowmend.GameServer;

namespace Willowmend.Game.Tests.Decoration;

/// <summary>A content server that has a few assets beside its bundles.</summary>
public sealed class RemoteAssetTests : ContentTest, IAsyncLifetime
{
    ServerHost server = null!;

    static NewDecoAssetManager Remote => NewDecoAssetManager.Instance;

    public async Task InitializeAsync()
    {
        new SmallContent(At("newer"), "v1_0_0").Finish();
        Offer("pathfile.json", """
            {"poster":{"path":"scene/remotedyn/poster.png"},"note":{"path":"ui/remotedyn/Note.ab"},"lost":{"path":"ui/remotedyn/lost.ab"},"thief":{"path":"../../secrets.json"},"none":null}
            """u8.ToArray());
        Offer("scene/remotedyn/poster.png", PictureFile.Png(3, 2, new byte[24]));
        Offer("ui/remotedyn/Note.ab", Bundle.Pack([("text", "Note", "Back at four."u8.ToArray())]));
        server = await ServerHost.StartAsync(new ServerOptions { DataFolder = At("server"), ContentFolder = At("newer") });
        new SmallContent(At("shipped"), "v1_0_0", server.ContentAddress).Finish();
        Start();
        var host = new SubSystemManager();
        host.AddSubSystem<CoroutineManager>("Framework");
        host.AddSubSystem<CustomDownloadSubsystem>();
        host.AddSubSystem<NewDecoAssetManager>();
        Remote.Init();
        Assert.True(Ask<bool>(Remote.DownPathFile));
    }

    public async Task DisposeAsync() => await server.DisposeAsync();

    [Fact]
    public void An_asset_is_fetched_once_and_shared()
    {
        var text = Assert.IsType<TextFile>(Ask<object?>(done => Remote.Load<TextFile>("NOTE", done)));
        Assert.Equal("Back at four.", text.Text);

        object? again = null;
        using var second = Remote.Load<TextFile>("NOTE", asset => again = asset);
        Assert.Same(text, again);

        Assert.Equal(new Vector2(3, 2), Assert.IsType<Sprite>(Ask<object?>(done => Remote.LoadJpeg("poster", done))).Size);
    }

    [Theory]
    [InlineData("lost")]
    [InlineData("thief")]
    [InlineData("none")]
    [InlineData("poster")]
    public void Whoever_waits_for_what_cannot_be_had_is_told_so(string key)
    {
        Assert.Null(Ask<object?>(done => Remote.Load<TextFile>(key, done)));
        Assert.NotEmpty(Complaints);
        Complaints.Clear();
    }

    [Fact]
    public void What_nobody_uses_leaves_memory_and_a_handle_that_was_let_go_stays_silent()
    {
        var calls = 0;
        Remote.Load<TextFile>("note", _ => calls++)!.Dispose();
        ResObject? held = null;
        var first = Ask<object?>(done => held = Remote.Load<TextFile>("note", done));
        Remote.CleanUnusedAsset(0);
        Assert.Same(first, Ask<object?>(done => Remote.Load<TextFile>("note", done)!.Dispose()));

        held!.Dispose();
        Remote.CleanUnusedAsset(0);
        Assert.NotSame(first, Ask<object?>(done => Remote.Load<TextFile>("note", done)));
        Assert.Equal(0, calls);
    }

    void Offer(string path, byte[] file)
    {
        WholeFile.Write(At($"newer/assetpack/{path}"), file);
        WholeFile.Write(At($"newer/assetpack/{Path.ChangeExtension(path, ".txt")}"), Encoding.UTF8.GetBytes(Convert.ToHexStringLower(MD5.HashData(file)) + "\n"));
    }

    /// <summary>Waits for the answer to a question.</summary>
    T Ask<T>(Action<Action<T>> ask)
    {
        var (isThere, answer) = (false, default(T)!);
        ask(given => (isThere, answer) = (true, given));
        Await(() =>
        {
            CustomDownloadSubsystem.Instance.Update(0);
            return isThere;
        });
        return answer;
    }
}
