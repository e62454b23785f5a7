/*
 * Tests how a key becomes the text that a player reads, from lookup and nested keys to the choice
 * of language and the writing of numbers. The constructor puts a loading table and a main English
 * table into memory and loads them in that order, so the main "Play" wins over "Old" while "wait"
 * comes from the loading table. The tests lay remote values, patches or damage over these, read
 * the texts back through the LocalizationManager singleton and check Complaints for what was
 * reported.
 */
namespace Willowmend.Game.Tests.Ui;

public sealed class TextTests : RuntimeTest
{
    readonly MemoryAssets assets = new();

    public TextTests()
    {
        Runtime.Assets.Add(assets);
        assets.Add("Export/Configs/LocaleConfig/locale_loading_en", """[{"Key":"wait","Value":"Wait"},{"Key":"play","Value":"Old"}]""");
        assets.Add("Configs/LocaleConfig/locale_en", """
            [{"Key":"play","Value":"Play"},{"Key":"none","Value":""},{"Key":"who","Value":"Biscuit"},{"Key":"both","Value":"%{who} and %{who}, %{nobody}"},
             {"Key":"loop","Value":"%{loop}!"},{"Key":"count","Value":"{0} of {1}"}]
            """);
        LocaleConfigManager.Instance.LoadBakLocale();
        LocaleConfigManager.Instance.InitConfigs(isClear: false);
    }

    static LocalizationManager Texts => LocalizationManager.Instance;

    /// <summary>
    /// Outer spaces and the &amp;key. prefix do not count. An empty text is still a known one, and
    /// an unknown %{nobody} leaves its bare name without a complaint. A text that names itself is
    /// filled in a limited number of times, each adding one exclamation mark. A lost key gives its
    /// own name and one complaint over both lookups.
    /// </summary>
    [Theory]
    [InlineData("play", "Play")]
    [InlineData(" &key.play ", "Play")]
    [InlineData("wait", "Wait")]
    [InlineData("none", "")]
    [InlineData(" ", "")]
    [InlineData("both", "Biscuit and Biscuit, nobody")]
    [InlineData("loop", "%{loop}!!!!!!!!!")]
    [InlineData("&key.lost", "lost", false)]
    public void A_key_becomes_its_text(string key, string text, bool isKnown = true)
    {
        Assert.Equal((isKnown, text), (Texts.TryGetLocalizedString(key, out var found), found));
        Assert.Equal(text, Texts.GetLocalizedString(key));
        Assert.Equal(isKnown ? 0 : 1, Complaints.Count);
        Complaints.Clear();
    }

    /// <summary>
    /// index is the middle of the part and total its size: 2 and 3 give the entries 1 to 3. At 0
    /// the part is cut to the entries 0 and 1, while 9, past the end, gives the last three. The
    /// texts come out raw, with %{who} not filled in.
    /// </summary>
    [Theory]
    [InlineData(0, 3, "play = Play\nnone = \n")]
    [InlineData(2, 3, "none = \nwho = Biscuit\nboth = %{who} and %{who}, %{nobody}\n")]
    [InlineData(9, 3, "both = %{who} and %{who}, %{nobody}\nloop = %{loop}!\ncount = {0} of {1}\n")]
    public void Texts_are_written_out_in_parts(int index, int total, string lines) =>
        Assert.Equal($"<start>\n{lines}</end>", LocaleConfigManager.Instance.AllConfigs(index, total));

    /// <summary>
    /// The remote table holds "wait" alone and "play" keeps its local text, so the tables are
    /// merged key by key. One that breaks off is passed over with a single complaint.
    /// </summary>
    [Theory]
    [InlineData("""[{"Key":"wait","Value":"Nearly there"}]""", "Nearly there", 0)]
    [InlineData("""[{"Key":"wait","Val""", "Wait", 1)]
    public void Remote_values_replace_the_texts_that_are_built_in_unless_they_are_damaged(string remote, string text, int complaints)
    {
        FirebaseState.Instance.Initialized = true;
        OutsideServices.Instance.RemoteValues = new RemoteTexts(remote);
        Assert.Equal((text, "Play"), (Texts.GetLocalizedString("wait"), Texts.GetLocalizedString("play")));
        Assert.Equal(complaints, Complaints.Count);
        Complaints.Clear();
    }

    [Fact]
    public void A_text_that_lacks_a_value_is_shown_as_it_is()
    {
        Assert.Equal("2 of 3", Texts.GetLocalizedStringWithFormats("count", 2, 3));
        Assert.Empty(Complaints);
        // {1} has no value here, which string formatting refuses with an exception. The caller
        // gets the raw text instead.
        Assert.Equal("{0} of {1}", Texts.GetLocalizedStringWithFormats("count", 2));
        Assert.Equal("FormatCSharp string error : {0} of {1}", Assert.Single(Complaints));
        Complaints.Clear();
    }

    /// <summary>
    /// The damage is a text that breaks off, an object where a list belongs, and null, which is
    /// valid JSON but holds no list.
    /// </summary>
    [Theory]
    [InlineData("""[{"Key":"play","Value":""")]
    [InlineData("""{"play":"Play"}""")]
    [InlineData("null")]
    public void Built_in_texts_stand_in_for_damaged_ones(string damaged)
    {
        assets.Add("Configs/LocaleConfig/locale_en", damaged);
        // The constructor has already loaded the sound table from this path, so it is forgotten
        // before InitConfigs reads it again.
        Runtime.Assets.Forget();
        LocaleConfigManager.Instance.InitConfigs(isClear: true);

        Assert.Equal("Old", Texts.GetLocalizedString("play"));
        Assert.Contains("locale_en are damaged", Assert.Single(Complaints));
        Complaints.Clear();
    }

    /// <summary>
    /// The patch names "who", yet "both" changes with it, because %{who} is filled in at lookup and
    /// not when the tables are loaded.
    /// </summary>
    [Fact]
    public void A_patch_can_mend_a_text()
    {
        ReplaceLocalConfigManager.Instance.AddedI18nConfigs([new() { Key = "who", En = "Robin", De = "Robin" }]);
        Assert.Equal("Robin and Robin, nobody", Texts.GetLocalizedString("both"));
        Assert.Equal("Play", Texts.GetLocalizedString("play"));
    }

    [Fact]
    public void Texts_are_read_in_any_language_with_its_spacings_and_can_show_their_keys()
    {
        // The chosen language is kept in the saved data, so the storage has to be ready before the
        // language is set.
        Secrets.Use(null, mayMake: true);
        new StorageSubSystem().Init();
        assets.Add("Configs/LocaleConfig/locale_de", """[{"Key":"play","Value":"Spielen"}]""");
        assets.Add("Export/Fonts/De/TextSettings", """{"List":[{"Name":"LocaleFont_De SDF OnGreen","CharacterSpacing":2,"LineSpacing":-3}]}""");
        Assert.Equal(("Play", "Spielen"), (Texts.GetLocalizedString("play"), Texts.GetLocalizedString("&key.play", "de")));

        var label = new SceneObject("label", Runtime.Interface.Root).Add<Label>();
        // One label goes through both languages: French has no settings here, so its zeros must
        // replace the 2 and -3 that German left.
        foreach (var (locale, letters, lines) in (ReadOnlySpan<(string, float, float)>)[("de", 2, -3), ("fr", 0, 0)])
        {
            Texts.SetCurrentLocale(locale);
            Texts.GetLocaleParam("OnGreen").ApplyTo(label);
            Assert.Equal((letters, lines), (label.CharacterSpacing, label.LineSpacing));
        }

        Texts.ForceShowKey();
        Assert.Equal(("play", "lost"), (Texts.GetLocalizedString(" &key.play "), Texts.GetLocalizedString("lost")));
    }

    /// <summary>
    /// A saved language wins if the game speaks it, as with ru. The saved it does not count, so the
    /// system's Japanese decides, and a system in Italian ends at en.
    /// </summary>
    [Theory]
    [InlineData("Italian", "", "en")]
    [InlineData("Japanese", "it", "jp")]
    [InlineData("Japanese", "ru", "ru")]
    public void The_game_speaks_the_saved_language_or_the_systems(string system, string saved, string spoken)
    {
        Secrets.Use(null, mayMake: true);
        new StorageSubSystem().Init();
        var common = Saved.Common;
        common.Locale = saved;
        Runtime.Device = new DeviceFacts { Id = "test", Language = system };

        Texts.MatchLanguage();

        Assert.Equal((spoken, spoken), (Texts.GetCurrentLocale(), common.Locale));
        Assert.False(Texts.SetCurrentLocale(spoken) || Texts.SetCurrentLocale("ar"));
    }

    [Theory]
    [InlineData("zh", "12,480", "0.5", "1.99", "64%")]
    [InlineData("de", "12.480", "0,5", "1,99", "64\u00a0%")]
    [InlineData("fr", "12\u00a0480", "0,5", "1,99", "64\u00a0%")]
    [InlineData("tr", "12.480", "0,5", "1,99", "%64")]
    public void Numbers_are_written_as_the_language_does(string locale, string large, string half, string price, string part)
    {
        Secrets.Use(null, mayMake: true);
        new StorageSubSystem().Init();
        Texts.SetCurrentLocale(locale);
        Assert.Equal((large, half, price, part), (Utils.FormatNumber(12480), LocalizationManager.FormatCSharp("{0}", 0.5), new StoreProduct { Id = "", Price = 1.99m }.PriceText, Utils.FormatPercent(0.64f)));
    }

    /// <summary>
    /// Has its answer ready from the start: Info reports success, Fetch has nothing to do, and keys
    /// other than the English table give an empty text.
    /// </summary>
    sealed class RemoteTexts(string english) : IRemoteValues
    {
        public FetchInfo Info => new(FetchStatus.Success, FetchFailure.Invalid, default, default);

        public string GetText(string key) => key == "locale_en" ? english : "";
        public bool GetFlag(string key) => false;
        public Task Fetch(TimeSpan keepFor) => Task.CompletedTask;
    }
}
