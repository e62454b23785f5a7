/// <summary>What the garage adds to the names of the game, and to the numbers of its tables.</summary>
public static class GarageNames
{
    extension(UINameConst)
    {
        public static string UIGarageCleanupMain => "Activity/GarageCleanup/UIGarageCleanupMain";
        public static string UIPopupGarageCleanupEnd => "Activity/GarageCleanup/UIPopupGarageCleanupEnd";
        public static string UIPopupGarageCleanupHelp => "Activity/GarageCleanup/UIPopupGarageCleanupHelp";
        public static string UIPopupGarageCleanupStart => "Activity/GarageCleanup/UIPopupGarageCleanupStart";
        public static string UIPopupGarageCleanupSubmit => "Activity/GarageCleanup/UIPopupGarageCleanupSubmit";
    }

    extension(EventEnum)
    {
        public static string GARAGE_CLEANUP_PURCHASE_REFRESH => "GARAGE_CLEANUP_PURCHASE_REFRESH";
        public static string GARAGE_CLEANUP_TURNIN => "GARAGE_CLEANUP_TURNIN";
        public static string GARAGE_CLEANUP_LevelFinish => "GARAGE_CLEANUP_LevelFinish";
    }

    extension(ObjectPoolName)
    {
        public static string FishBundlePath => "Prefabs/Shop/FishBundle";
    }

    extension(StoreModel.eProductType)
    {
        public static StoreModel.eProductType GarageCleanBundle => (StoreModel.eProductType)12;
    }
}
