/// <summary>What the way to the bakery adds to the names of the game, and to the numbers of its tables.</summary>
public static class DogNames
{
    extension(UINameConst)
    {
        public static string UIDogMain => "Activity/Dog/UIDogMain";
        public static string UIDogStart => "Activity/Dog/UIDogStart";
        public static string UIDogStartPreview => "Activity/Dog/UIDogStartPreview";
    }

    extension(MergeItemType)
    {
        public static MergeItemType dogCookies => (MergeItemType)20;
    }
}
