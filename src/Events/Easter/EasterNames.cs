/// <summary>What the table with painted eggs adds to the names of the game, and to the numbers of its tables.</summary>
public static class EasterNames
{
    extension(UINameConst)
    {
        public static string UIEasterEnd => "Activity/Easter/UIEasterEnd";
        public static string UIEasterHelp => "Activity/Easter/UIEasterHelp";
        public static string UIEasterMain => "Activity/Easter/UIEasterMain";
        public static string UIEasterPack => "Activity/EasterPack/UIEasterPack";
        public static string UIEasterShop => "Activity/Easter/UIEasterShop";
        public static string UIEasterStart => "Activity/Easter/UIEasterStart";
    }

    extension(EventEnum)
    {
        public static string EASTER_CLAIM => "EASTER_CLAIM";
    }

    extension(ObjectPoolName)
    {
        public static string ShopItemEaster => "Prefabs/Shop/ShopItemEaster";
    }

    extension(StoreModel.eProductType)
    {
        public static StoreModel.eProductType EasterPack => (StoreModel.eProductType)10;
        public static StoreModel.eProductType EasterGift => (StoreModel.eProductType)11;
    }

    extension(MergeItemType)
    {
        public static MergeItemType easter => (MergeItemType)22;
    }
}
