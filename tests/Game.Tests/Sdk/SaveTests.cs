using System.Text.Encodings.Web;
using System.Text.Json.Nodes;

namespace Willowmend.Game.Tests.Sdk;

public sealed class SaveTests : RuntimeTest
{
    static StorageManager Save => StorageManager.Instance;

    public SaveTests()
    {
        Secrets.Use(null, mayMake: true);
        new StorageSubSystem().Init();
    }

    [Fact]
    public void Changes_are_counted_once_and_the_same_value_not_at_all()
    {
        var home = Saved.Home;
        Assert.Equal(4ul, Counted(() =>
        {
            home.Level = 5;
            home.Level = 5;
            home.Currency["currency_101"] = new StorageCurrency();
            ((IDictionary<string, StorageCurrency>)home.Currency)["currency_102"] = new StorageCurrency();
            home.Currency.Remove("nothing");
        }));
        Assert.True(Save.SyncForce);
        Runtime.Frame();
        Assert.False(Save.SyncForce);
        Assert.Equal(1ul, Counted(() => Saved.Common.ActiveData.TotalActiveDays++));
        Assert.False(Save.SyncForce);
    }

    [Fact]
    public void A_filled_save_is_written_as_it_always_was_and_comes_back_the_same()
    {
        Fill();
        AssertSample(Save.ToJson());
        Save.SaveToLocal();
        var text = Save.ToJson();
        Restart();
        Assert.Equal(text, Save.ToJson());
    }

    [Fact]
    public void Maps_keep_their_order_through_removals_and_restarts()
    {
        var seasons = Saved.Home.BattlePass;
        foreach (var season in new[] { "spring", "summer", "autumn" })
            seasons.Add(season, new StorageBattlePass());
        seasons.Remove("spring");
        seasons.Add("winter", new StorageBattlePass());
        Save.SaveToLocal();
        Restart();
        Assert.Equal(["summer", "autumn", "winter"], Saved.Home.BattlePass.Keys);
    }

    /// <summary>Whoever is asked which village goes on is told when he played each of them.</summary>
    [Fact]
    public void What_the_program_notes_at_the_door_does_not_count_as_played()
    {
        Save.SaveToLocal();
        var played = Save.PlayedAt;
        Runtime.Clocks.DeviceShift += TimeSpan.FromDays(1);
        Restart();
        Save.SaveToLocal();
        Assert.Equal(played, Save.PlayedAt);
        Save.BeginPlay();
        Assert.True(Save.PlayedAt > played);
    }

    [Fact]
    public void What_a_newer_version_of_the_game_keeps_in_the_save_survives_this_one()
    {
        Fill();
        var newer = JsonNode.Parse(Save.ToJson())!;
        newer["StorageHome"]!["roses"] = new JsonObject { ["red"] = 7 };
        newer["StorageHome"]!["guide"]!["rank"] = null;
        newer["StorageHome"]!["storeDailyItems"]![0]!["scent"] = "süß";
        Save.OnServerProfileConfict(new() { Json = newer.ToJsonString(), Version = 9, Force = true }, null);
        Save.SaveToLocal();
        Restart();
        Assert.True(JsonNode.DeepEquals(newer["StorageHome"], JsonNode.Parse(Save.ToJson())!["StorageHome"]));
        Save.Clear();
        Assert.DoesNotContain("roses", Save.ToJson());
    }

    [Fact]
    public void A_new_version_may_add_a_root_and_this_one_keeps_it()
    {
        Saved.Home.Level = 9;
        Save.SaveToLocal();
        Save.Object.DestroyNow();
        Save.Init([
            new StorageCommon(), new StorageHome(), new StorageGame(), new StorageDecoration(),
            new StorageTMatch(), new StorageCurrencyTMatch(), new StorageDecorationGuide(), new StorageRoses()]);
        Assert.Equal((9, 1), (Saved.Home.Level, Save.GetStorage<StorageRoses>().Red));

        Save.GetStorage<StorageRoses>().Red = 7;
        Save.SaveToLocal();
        Restart();
        Save.SaveToLocal();
        Restart();
        Assert.Equal((9, 7), (Saved.Home.Level, (int)JsonNode.Parse(Save.ToJson())!["StorageRoses"]!["red"]!));
        Save.Clear();
        Assert.DoesNotContain("Roses", Save.ToJson());
    }

    [Fact]
    public void A_number_without_end_keeps_nothing_else_from_being_saved()
    {
        Saved.Home.PayMaxAmount = float.PositiveInfinity;
        Saved.Home.Level = 9;
        Save.SaveToLocal();
        Restart();
        Assert.Equal((9, 0f), (Saved.Home.Level, Saved.Home.PayMaxAmount));
    }

    [Theory]
    [InlineData("")]
    [InlineData("not base64 at all")]
    [InlineData("cut")]
    [InlineData("flipped")]
    public void A_damaged_save_starts_the_game_empty_and_is_kept_aside(string damage)
    {
        Saved.Home.Level = 9;
        Save.SaveToLocal();
        var text = Runtime.Preferences.GetText("StorageData");
        text = damage switch
        {
            "cut" => text[..(text.Length / 2)],
            // The first block holds the opening bracket; garbage further on can pass for a text.
            "flipped" => text[..4] + (text[4] == 'A' ? 'B' : 'A') + text[5..],
            _ => damage,
        };
        Runtime.Preferences.Set("StorageData", text);
        Restart();
        Assert.Equal((0, 0ul, 0ul), (Saved.Home.Level, Save.LocalVersion, Save.RemoteVersionACK));
        Assert.Equal(text, Runtime.Preferences.GetText("StorageData.damaged"));
        Assert.Single(Complaints);
        Complaints.Clear();
    }

    [Theory]
    [InlineData(0)]
    [InlineData(7)]
    [InlineData(16_777_217)]
    [InlineData(20_000_001)]
    [InlineData(int.MaxValue)]
    public void Amounts_come_back_exactly_whatever_the_dice_say(int amount)
    {
        var coins = new StorageCurrency();
        for (var i = 0; i < 200; i++)
        {
            coins.SetValue(1);
            coins.SetValue(amount);
            Assert.Equal(amount, coins.GetValue());
        }
        coins.SetValue(-5);
        Assert.Equal(0, coins.GetValue());
    }

    [Fact]
    public void A_full_save_is_written_and_read_quickly()
    {
        Fill();
        var game = Saved.Game;
        var board = new StorageMergeBoard();
        game.MergeBoards.Add(1, board);
        for (var i = 0; i < 63; i++)
            board.Items.Add(new StorageMergeItem { Id = 101101 + i, ProductTime = 1_800_000_000 });
        var world = new StorageWorld();
        Saved.Decoration.WorldMap.Add(2, world);
        for (var i = 0; i < 300; i++)
        {
            if (i % 30 == 0)
                world.AreasData.Add(i, new StorageArea());
            var stages = world.AreasData[i / 30 * 30].StagesData;
            stages.Add(i, new StorageStage());
            stages[i].NodesData.Add(i, new StorageNode { Id = i, Status = 3, CurrentItemId = i * 10 });
        }
        Speed.Within(2, static () => Save.SaveToLocal());
        Save.Release();
        Speed.Within(20, () =>
        {
            Save.Inited = false;
            Save.Reload();
        });
    }

    /// <summary>Compares the save with save.json, a line a field, and says how to bring that up to date after a new field.</summary>
    static void AssertSample(string save)
    {
        var sample = Path.Combine(Checkout.Folder, "tests", "Game.Tests", "Sdk", "save.json");
        var now = JsonNode.Parse(save)!.ToJsonString(new() { WriteIndented = true, NewLine = "\n", Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping }) + "\n";
        if (now == File.ReadAllText(sample))
            return;
        var newer = Path.Combine(AppContext.BaseDirectory, "save.json");
        File.WriteAllText(newer, now);
        Assert.Fail($"The save is written in another way than before. If only new fields came in, take the new sample over: cp \"{newer}\" \"{sample}\"");
    }

    static ulong Counted(Action changes)
    {
        var before = Save.LocalVersion;
        changes();
        return Save.LocalVersion - before;
    }

    static void Restart()
    {
        Save.Object.DestroyNow();
        new StorageSubSystem().Init();
    }

    /// <summary>Gives every field of every record a value that follows from its name.</summary>
    static void Fill()
    {
        foreach (var root in new StorageBase[]
        {
            Saved.Common, Saved.Home, Saved.Game, Saved.Decoration,
            Saved.TMatch, Saved.CurrencyTMatch, Saved.DecorationGuide,
        })
            Fill(root);
    }

    static void Fill(object record)
    {
        if (record is StorageCurrency or StorageSafeCount)
            return;
        foreach (var property in record.GetType().GetProperties().OrderBy(property => property.MetadataToken))
            if (property.CanWrite)
                property.SetValue(record, Value(property.PropertyType, property.Name));
            else if (property.GetValue(record) is StorageBase inner)
                Fill(inner);
            else if (property.GetValue(record) is { } collection)
                AddOne(collection, property.Name);
    }

    static void AddOne(object collection, string name)
    {
        var add = collection.GetType().GetMethods().First(method => method.Name == "Add" && method.DeclaringType == collection.GetType());
        add.Invoke(collection, [.. add.GetParameters().Select(parameter => Value(parameter.ParameterType, name))]);
    }

    static object Value(Type type, string name)
    {
        var number = name.Aggregate(7, (sum, letter) => (sum * 31 + letter) % 9973);
        if (type == typeof(string))
            return $"{name} ö十\"";
        if (type == typeof(bool))
            return true;
        if (type == typeof(ulong))
            return ulong.MaxValue - (ulong)number;
        if (type == typeof(float) || type == typeof(double))
            return Convert.ChangeType(number + 0.5f, type);
        if (type.IsPrimitive)
            return Convert.ChangeType(number, type);
        var record = Activator.CreateInstance(type)!;
        Fill(record);
        return record;
    }

    sealed class StorageRoses : StorageBase
    {
        int red = 1;

        public int Red
        {
            get => red;
            set => Set(ref red, value, force: false);
        }

        protected override void Visit(FieldVisitor visitor) => visitor.Visit("red", ref red, force: false);
    }
}
