namespace Willowmend.Engine.Tests;

public sealed class AssetTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("assets").FullName;
    readonly AssetLibrary library = new();

    public AssetTests() => library.Bundles.Add(folder);

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory]
    [InlineData("UI/Common/Frame", "UI/Common", "Frame")]
    [InlineData(@"UI\Common\Frame.SD", "UI/Common", "Frame.SD")]
    [InlineData("Frame", "", "Frame")]
    public void A_path_has_a_folder_and_a_name(string text, string path, string name)
    {
        var parsed = AssetPath.Parse(text);

        Assert.Equal((path, name), (parsed.Folder, parsed.Name));
        Assert.Equal(AssetPath.Parse(text.ToUpperInvariant()), parsed);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("/etc/passwd")]
    [InlineData("C:/Windows/x")]
    [InlineData("UI//Frame")]
    [InlineData("UI/../../x")]
    [InlineData(@"UI\..\x")]
    [InlineData("UI/")]
    [InlineData("UI/a\0b")]
    public void A_path_cannot_leave_the_asset_root(string? text) => Assert.False(AssetPath.TryParse(text, out _));

    [Fact]
    public void Assets_are_found_by_class_and_path_whatever_the_letter_case()
    {
        Put("Configs/Merge", ("Items", "[1]"), ("Levels", "[2]"));

        Assert.Equal("[1]", library.Load<TextFile>("configs/merge/ITEMS")?.Text);
        Assert.Equal("[2]", library.Load<TextFile>("Configs/Merge/Levels")?.Text);
        Assert.Null(library.Load<TextFile>("Configs/Merge/Lines"));
        Assert.Null(library.Load<TextFile>("Nowhere/Items"));
    }

    [Fact]
    public void A_folder_without_a_bundle_lies_in_the_one_above()
    {
        Put("Levels", ("Scene7", "seven"));

        Assert.Equal("seven", library.Load<TextFile>("Levels/Deep/Scene7/Scene7")?.Text);
    }

    [Fact]
    public void A_bundle_may_be_replaced_while_it_is_open()
    {
        Put("UI", ("Text", "old"), ("Other", "old"));
        library.Load<TextFile>("UI/Text");

        Put("UI", ("Text", "new"), ("Other", "new"));

        Assert.Equal("old", library.Load<TextFile>("UI/Other")?.Text);
        library.Forget();
        Assert.Equal("new", library.Load<TextFile>("UI/Other")?.Text);
    }

    [Theory]
    [InlineData("first/ui/large.ab")]
    [InlineData("first")]
    public void Where_somebody_deletes_a_bundle_or_its_folder_the_next_one_stands_in(string deleted)
    {
        Put("UI/Large", ("Text", "shipped"), ("Other", "shipped"));
        Put("First/UI/Large", ("Text", "fetched"), ("Other", new('x', 300_000)));
        library.Bundles.Add(Path.Combine(folder, "first"), first: true);
        Assert.Equal("fetched", library.Load<TextFile>("UI/Large/Text")?.Text);

        if (Path.HasExtension(deleted))
            File.Delete(Path.Combine(folder, deleted));
        else
            Directory.Delete(Path.Combine(folder, deleted), recursive: true);

        Assert.Equal("shipped", library.Load<TextFile>("UI/Large/Other")?.Text);
    }

    [Fact]
    public void A_damaged_bundle_is_refused_wherever_it_was_cut()
    {
        var whole = Bundle.Pack([("text", "A", [1, 2, 3]), ("text", "B", [4])]);

        for (var length = 0; length < whole.Length; length++)
            Assert.Throws<InvalidDataException>(() => new Bundle(whole[..length]));
        Assert.Equal(2, new Bundle(whole).Entries.Count);
    }

    [Fact]
    public void What_is_missing_or_damaged_gives_null_and_one_log_line_with_its_path()
    {
        File.WriteAllText(Path.Combine(folder, "broken.ab"), "not a bundle");
        var lines = new List<string>();
        void Collect(LogLevel level, string text) => lines.Add(text);
        Log.Written += Collect;

        for (var i = 0; i < 2; i++)
            Assert.Null(library.Load<TextFile>("UI/Gone"));
        Assert.Null(library.Load<TextFile>("Broken/Text"));
        Assert.Null(library.Load<TextFile>("../secret"));
        Log.Written -= Collect;

        Assert.Single(lines, line => line.Contains("UI/Gone"));
        Assert.Contains(lines, line => line.Contains("broken.ab"));
        Assert.Contains(lines, line => line.Contains("../secret"));
    }

    /// <summary>Somebody else has the files at first.</summary>
    [Fact]
    public void What_could_not_be_read_once_is_read_when_next_asked_for()
    {
        var apple = new Sprite { Name = "Apple", Texture = new("Fruit", 1, 1, [1, 2, 3, 4]), Pixels = default };
        library.Add(new BusyFiles(new TextFile("here"), new SpriteAtlas("Fruit", [apple])));

        Assert.Null(library.Load<TextFile>("UI/Text"));
        Assert.Equal("here", library.Load<TextFile>("UI/Text")?.Text);
        Assert.Same(StandIn.Sprite, library.Sprite("Fruit/Apple"));
        Assert.Same(apple, library.Sprite("Fruit/Apple"));
    }

    [Fact]
    public void An_atlas_with_damaged_numbers_is_as_good_as_missing()
    {
        var atlas = new SpriteAtlas("Fruit", [new() { Name = "Apple", Texture = new("Fruit/Fruit", 1, 1, new byte[4]), Pixels = default }]);
        var bytes = AssetWriter.ToBytes(atlas, out _);
        // The number of the sprite's texture stands before its name.
        bytes[bytes.AsSpan().IndexOf("Apple"u8) - 5] = 7;
        File.WriteAllBytes(Path.Combine(folder, "fruit.ab"), Bundle.Pack([("atlas", "Fruit", bytes)]));

        Assert.Null(library.Load<SpriteAtlas>("Fruit/Fruit"));
    }

    [Fact]
    public void No_damage_to_an_asset_reaches_whoever_loads_it()
    {
        var clip = new Clip("go", 1) { Tracks = [new("Root", TrackKind.Move, new Key(0, default), new Key(1, new(5)))], Calls = [new(0.5f, "OnHalf")] };
        var whole = AssetWriter.ToBytes(new Controller(clip, new Clip("rest", 0)), out _);
        var dice = new Random(1);
        for (var i = 0; i < 300; i++)
        {
            var bytes = whole.ToArray();
            bytes[dice.Next(bytes.Length)] = (byte)dice.Next(256);
            File.WriteAllBytes(Path.Combine(folder, "motion.ab"), Bundle.Pack([("controller", "Part", bytes)]));
            library.Forget();
            _ = library.Load<Controller>("Motion/Part");
        }
    }

    [Fact]
    public void A_picture_whose_pixels_are_damaged_comes_from_the_next_bundle()
    {
        byte[] pixels = [.. Enumerable.Range(0, 64 * 64 * 4).Select(number => (byte)(number * number >> 5))];
        Put("Pictures", ("Hill", new Texture("Pictures/Hill", 64, 64, pixels)), ("Lake", new Texture("Pictures/Lake", 64, 64, pixels)));
        var file = Path.Combine(folder, "first/pictures.ab");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        var bytes = File.ReadAllBytes(Path.Combine(folder, "pictures.ab"));
        bytes.AsSpan(200, bytes.Length - 200).Clear();
        File.WriteAllBytes(file, bytes);
        library.Bundles.Add(Path.Combine(folder, "first"), first: true);
        var texture = library.Load<Texture>("Pictures/Hill")!;
        Assert.Throws<InvalidDataException>(() => texture.Pixels);

        Assert.False(texture.TakeSpare());
        library.Bundles.Damaged = File.Delete;

        Assert.True(texture.TakeSpare());
        Assert.Equal(pixels, texture.Pixels);
        Assert.False(File.Exists(file));

        // The next one may be damaged, too, and nobody may delete it.
        File.WriteAllBytes(file, bytes);
        library.Forget();
        texture = library.Load<Texture>("Pictures/Hill")!;
        File.WriteAllBytes(Path.Combine(folder, "pictures.ab"), bytes[..100]);
        library.Bundles.Damaged = _ => File.Delete(file);
        Assert.False(texture.TakeSpare());
    }

    [Fact]
    public void Sprites_come_back_with_their_pixels_and_a_missing_one_is_seen()
    {
        var pixels = new byte[5 * 300 * 4];
        new Random(1).NextBytes(pixels);
        var texture = new Texture("SpriteAtlas/Fruit/Hd/Fruit", 5, 300, pixels);
        var apple = new Sprite
        {
            Name = "Apple",
            Texture = texture,
            Pixels = new(new(1, 2), new(3, 4)),
            Size = new(8, 9),
            Pivot = new(0.5f, 0),
            Border = new(1, 2, 3, 4),
            Outline = [new(0, 0), new(1, 0), new(0, 1)],
        };
        Put("SpriteAtlas/Fruit/Hd", ("Fruit", texture), ("Fruit", new SpriteAtlas("Fruit", [apple])));

        var loaded = library.Sprite("Fruit/Apple");

        Assert.Equal(pixels, loaded.Texture.Pixels);
        Assert.Equal((apple.Pixels, apple.Size, apple.Pivot, apple.Border), (loaded.Pixels, loaded.Size, loaded.Pivot, loaded.Border));
        Assert.Equal(apple.Outline, loaded.Outline);
        Assert.Equal("Fruit", loaded.Atlas);
        Assert.Same(StandIn.Sprite, library.Sprite("Fruit/Pear"));
        Assert.Same(StandIn.Sprite, library.Sprite("Pear"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_texture_that_somebody_disposed_is_loaded_anew(bool keep)
    {
        Put("Land", ("Tile", new Texture("Tile", 1, 1, [1, 2, 3, 4])));
        var first = library.Load<Texture>("Land/Tile", keep)!;
        first.Dispose();

        var second = library.Load<Texture>("Land/Tile", keep: false)!;
        Assert.Equal([1, 2, 3, 4], second.Pixels);
        Assert.Same(second, library.Load<Texture>("Land/Tile"));
    }

    [Fact]
    public void An_atlas_is_shown_in_half_size_until_the_full_one_comes_and_when_asked_to()
    {
        PutAtlas("Sd", 4);
        Assert.Equal(4, library.Sprite("Fruit/Apple").Texture.Width);

        PutAtlas("Hd", 8);
        library.Forget("spriteatlas/fruit/hd.ab");
        Assert.Equal(8, library.Sprite("Fruit/Apple").Texture.Width);

        library.TakesHalfSize = true;
        Assert.Equal(4, library.Sprite("Fruit/Apple").Texture.Width);

        void PutAtlas(string size, int width)
        {
            var texture = new Texture($"SpriteAtlas/Fruit/{size}/Fruit", width, 1, new byte[width * 4]);
            Put($"SpriteAtlas/Fruit/{size}", ("Fruit", texture), ("Fruit", new SpriteAtlas("Fruit", [new() { Name = "Apple", Texture = texture, Pixels = default }])));
        }
    }

    void Put(string path, params (string Name, string Text)[] files) =>
        Put(path, [.. files.Select(one => (one.Name, (object)new TextFile(one.Text)))]);

    void Put(string path, params (string Name, object Asset)[] assets)
    {
        var file = Path.Combine(folder, Bundle.FileOf(path));
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, Bundle.Pack(assets.Select(one =>
            (AssetKinds.Of(one.Asset.GetType()).Name, one.Name, AssetWriter.ToBytes(one.Asset, out _)))));
    }

    sealed class BusyFiles(params object[] assets) : IAssetSource
    {
        readonly HashSet<Type> asked = [];

        public object? Load(Type type, AssetPath path) => asked.Add(type) ? throw new IOException("The file is in use.") : assets.First(asset => asset.GetType() == type);
        public bool Has(Type type, AssetPath path) => true;
    }
}
