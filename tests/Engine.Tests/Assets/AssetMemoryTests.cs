using System.Runtime.CompilerServices;

namespace Willowmend.Engine.Tests;

[Collection(nameof(Alone))]
public sealed class AssetMemoryTests : RuntimeTest
{
    const int Size = 8 << 20;

    readonly string folder = Directory.CreateTempSubdirectory("assets").FullName;

    public AssetMemoryTests()
    {
        Put("Sounds", "Long", "Short");
        Runtime.Assets.Bundles.Add(folder);
    }

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Theory]
    [InlineData(60, 1)]
    [InlineData(130, 0)]
    public void Memory_returns_a_while_after_the_last_use(int seconds, int copies)
    {
        var before = Measure();
        Load("Sounds/Long");

        Pass(seconds);

        // Of the bundle nothing is kept but the asset that was asked for.
        Assert.Equal(copies, (int)Math.Round((Measure() - before) / (double)Size));
    }

    [Fact]
    public void An_asset_in_use_is_never_loaded_twice()
    {
        var first = Runtime.Assets.Load<TextFile>("Sounds/Long");

        Pass(300);
        Runtime.Assets.Release();

        Assert.Same(first, Runtime.Assets.Load<TextFile>("Sounds/Long"));
    }

    [Fact]
    public void A_new_bundle_gives_new_assets_and_leaves_the_others()
    {
        Put("Music", "Waltz");
        var (sound, music) = (Runtime.Assets.Load<TextFile>("Sounds/Short"), Runtime.Assets.Load<TextFile>("Music/Waltz"));

        Put("Sounds", "Short", "New");
        Runtime.Assets.Forget("sounds.ab");

        Assert.NotSame(sound, Runtime.Assets.Load<TextFile>("Sounds/Short"));
        Assert.NotNull(Runtime.Assets.Load<TextFile>("Sounds/New"));
        Assert.Same(music, Runtime.Assets.Load<TextFile>("Music/Waltz"));
    }

    [Fact]
    public void A_large_bundle_may_be_replaced_or_deleted_while_it_is_open()
    {
        var spare = Directory.CreateDirectory(Path.Combine(folder, "spare"));
        Put("spare/Sounds", "New");
        Runtime.Assets.Bundles.Add(spare.FullName);
        Put("Sounds", "Long", "New", "Short");
        Assert.Single(Runtime.Assets.Load<TextFile>("Sounds/Short")!.Bytes);

        Put("Sounds", "Another", "Long");
        Assert.Equal(Size, Runtime.Assets.Load<TextFile>("Sounds/Long")!.Bytes.Length);
        File.Delete(Path.Combine(folder, "sounds.ab"));

        Assert.Single(Runtime.Assets.Load<TextFile>("Sounds/New")!.Bytes);
    }

    [Fact]
    public void Many_can_wait_for_one_asset_beside_the_frame()
    {
        var assets = new List<TextFile?>();
        for (var i = 0; i < 10; i++)
            Runtime.Assets.LoadLater<TextFile>("Sounds/Long", assets.Add);
        Assert.Empty(assets);

        new Hand(Runtime).WaitFrames();
        Runtime.Assets.LoadLater<TextFile>("Sounds/Long", assets.Add);

        Assert.Equal(11, assets.Count);
        Assert.Single(assets.Distinct());
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    void Load(string path) => Assert.NotNull(Runtime.Assets.Load<TextFile>(path));

    static long Measure() => GC.GetTotalMemory(forceFullCollection: true);

    void Pass(int seconds)
    {
        for (var i = 0; i < seconds * 4; i++)
            Runtime.Frame(0.25);
    }

    void Put(string bundle, params string[] names) => File.WriteAllBytes(Path.Combine(folder, Bundle.FileOf(bundle)),
        Bundle.Pack(names.Select(name => ("text", name, new byte[name == "Long" ? Size : 1]))));
}
