/// <summary>The tables that the running game works with.</summary>
public static class AllTables
{
    /// <summary>Reads them anew, those that others look into first.</summary>
    public static void Read()
    {
        GlobalConfigManager.Instance.InitTableConfigs();
        GameConfigManager.Instance.InitConfigs();
        TaskConfigManager.Instance.InitConfig();
        DynamicTaskConfigManager.Instance.InitConfig();
        AdConfigExtendConfigManager.Instance.InitConfig();
        MergeConfigManager.Instance.InitMaxLevelId();
    }
}
