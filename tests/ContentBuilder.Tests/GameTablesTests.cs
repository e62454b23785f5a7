using Quelmar.Config.AdConfigExtend;
using Quelmar.ConfigHub;
using Quelmar.ConfigHub.Ad;
using Quelmar.ConfigHub.TMatchLevel;

namespace Willowmend.ContentBuilder.Tests;

/// <summary>The game's own tables, as the game reads and asks them.</summary>
public sealed class GameTablesTests : RuntimeTest
{
    readonly GameSheets sheets = new();

    public GameTablesTests()
    {
        Secrets.Use(null, mayMake: true);
        new StorageSubSystem().Init();
        Runtime.Assets.Add(sheets.Build());
        Load();
    }

    public override void Dispose()
    {
        sheets.Dispose();
        base.Dispose();
    }

    [Fact]
    public void All_tables_load_together_in_an_instant() => Speed.Within(50, () =>
    {
        Runtime.Assets.Forget();
        Load();
    });

    [Fact]
    public void Look_ups_leave_no_garbage()
    {
        var item = GameConfigManager.Instance.GetItemConfig(1001)!;
        void Ask()
        {
            GlobalConfigManager.Instance.GetNumValue("MaxUserEnergy");
            GlobalConfigManager.Instance.GetSoundName(30);
            GlobalConfigManager.Instance.GetTableShopByType(0);
            GlobalConfigManager.Instance.GetTableShopByPruchaseId("willowmend.energy");
            GlobalConfigManager.Instance.GetTableStory(2, "101001");
            GlobalConfigManager.Instance.GetGuidesByPosition(3);
            GameConfigManager.Instance.GetMergeInLineItems(1000);
            GameConfigManager.Instance.GetMergeResources(1000);
            GameConfigManager.Instance.GetMergeReLine(item);
            TaskConfigManager.Instance.GetEasyTaskList(7);
            DynamicTaskConfigManager.Instance.GetMergeLineWeight(7);
            DynamicTaskConfigManager.Instance.ConvertDogReward(20);
            DynamicTaskConfigManager.Instance.GetNormalIndexById(1100);
            DynamicTaskConfigManager.Instance.CanReadilyTask(item);
            AdConfigHandle.Instance.GetConsumeExtendID(1);
        }
        Garbage.IsNotMadeBy(Ask);
    }

    [Fact]
    public void Every_kind_of_player_has_settings_and_offers()
    {
        foreach (var type in Enum.GetValues<CommercialUserType>())
        {
            var common = AdConfigHandle.Instance.GetCommon((int)type);
            Assert.NotNull(common);
            foreach (var place in typeof(ADConstDefine).GetFields().Where(place => place.Name.StartsWith("RV_", StringComparison.OrdinalIgnoreCase)))
                Assert.NotNull(AdConfigHandle.Instance.GetRvAd((int)type, (string)place.GetValue(null)!));
        }
        Assert.Equal(100, Assert.Single(TMatchLevelConfigManager.Instance.GetConfig<Mapping>(CacheOperate.None, -1)!).LevelUserGroup);
    }

    static void Load()
    {
        GlobalConfigManager.Instance.InitTableConfigs();
        GameConfigManager.Instance.InitConfigs();
        TaskConfigManager.Instance.InitConfig();
        DynamicTaskConfigManager.Instance.InitConfig();
        AdConfigExtendConfigManager.Instance.InitConfig();
        AdConfigManager.Instance.InitConfig(null, null);
        TMatchLevelConfigManager.Instance.InitConfig(null, null);
    }
}
