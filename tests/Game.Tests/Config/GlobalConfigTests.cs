namespace Willowmend.Game.Tests.Config;

public sealed class GlobalConfigTests : TableTest
{
    static GlobalConfigManager Config => GlobalConfigManager.Instance;

    [Theory]
    [InlineData("120", 120)]
    [InlineData(" -3 ", -3)]
    [InlineData("12.5", 0)]
    [InlineData("many", 0)]
    public void A_named_number_that_is_none_reads_0(string value, int number)
    {
        Table("global/globalconfignumber", $$"""[{"id":1,"key":"MaxUserEnergy","value":"{{value}}"}]""");
        Config.InitTableConfigs();

        Assert.Equal((number, value, 0, ""), (Config.GetNumValue("MaxUserEnergy"), Config.GetGlobal_Config_Number_Value("MaxUserEnergy"),
            Config.GetNumValue("maxuserenergy"), Config.GetGlobal_Config_Number_Value("?")));
    }

    [Fact]
    public void Stories_and_movies_are_found_by_what_starts_them()
    {
        Table("global/story", """[{"id":1,"triggerPosition":3,"triggerParam":"101"},{"id":2,"triggerPosition":3,"triggerParam":"101"},{"id":3,"triggerPosition":0}]""");
        Table("global/storymovie", """[{"id":5,"triggerPosition":5,"triggerParam":["1","2"]},{"id":6,"triggerPosition":5},{"id":7,"triggerPosition":6,"triggerParam":[]}]""");
        Config.InitTableConfigs();

        Assert.Equal("重复key 2\tPos3_Param101 (two lessons begin there)", Assert.Single(Complaints));
        Complaints.Clear();
        Assert.Equal((1, null, 3), (Config.GetTableStory(3, "101")?.id, Config.GetTableStory(0, "")?.id, Config.GetTableStory(3)?.id));
        Assert.Equal((5, 5, 6, null), (Config.GetTableStoryMovie(5, "1")?.id, Config.GetTableStoryMovie(5, "2")?.id,
            Config.GetTableStoryMovie(5, null)?.id, Config.GetTableStoryMovie(6, "")?.id));
    }

    [Fact]
    public void Loading_again_leaves_nothing_of_the_old_tables()
    {
        Table("global/guide", """[{"id":20,"triggerPosition":30},{"id":7,"triggerPosition":30}]""");
        Table("global/sound", """[{"id":1,"sound_name":"tune","sound_path":"none"},{"id":2,"sound_name":"click","sound_path":"ui"}]""");
        Table("global/shop", """[{"id":1,"productType":22,"product_id":"a"}]""");
        Config.InitTableConfigs();
        Assert.Equal([7, 20], Config.GetGuidesByPosition(30)!.Select(row => row.id));
        Assert.Equal(("tune", "ui/click", ""), (Config.GetSoundName(1), Config.GetSoundName(2), Config.GetSoundName(3)));
        Assert.Equal(1, Config.GetTableShopByPruchaseId("a")?.id);

        Table("global/guide", """[{"id":8,"triggerPosition":31}]""");
        Table("global/sound", "[]");
        Table("global/shop", "[]");
        Config.InitTableConfigs();
        Assert.Null(Config.GetGuidesByPosition(30));
        Assert.Equal(("", null, 0), (Config.GetSoundName(1), Config.GetTableShopByID(1), Config.GetTableShopByType(22).Count));
    }

    [Fact]
    public void Sounds_and_tunes_play_by_their_numbers()
    {
        var sounds = new MemoryAssets();
        sounds.Add("Audios/Sounds/click", Silence.Of(0.5f));
        sounds.Add("Audios/BGM/tune", Silence.Of(30));
        Runtime.Assets.Add(sounds);
        Table("global/sound", """[{"id":1,"sound_name":"tune"},{"id":2,"sound_name":"click"}]""");
        Config.InitTableConfigs();

        Assert.Equal((30, 0.5f), (AudioManager.Instance.PlayMusic(1, true), AudioManager.Instance.PlaySound((SoundId)2)));
        Assert.Equal(-1, AudioManager.Instance.PlaySound((SoundId)3));
        Assert.Equal("The sound table has no number 3.", Assert.Single(Complaints));
        Complaints.Clear();
    }
}
