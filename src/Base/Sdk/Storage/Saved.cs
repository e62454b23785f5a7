namespace ZorvanSDK.Storage;

/// <summary>The player's save, by its roots.</summary>
public static class Saved
{
    /// <summary>Who the player is, for the SDK and the server.</summary>
    public static StorageCommon Common => Root<StorageCommon>();

    /// <summary>The wallet and whatever features keep of their own.</summary>
    public static StorageHome Home => Root<StorageHome>();

    /// <summary>The boards and the orders.</summary>
    public static StorageGame Game => Root<StorageGame>();

    /// <summary>The restored village.</summary>
    public static StorageDecoration Decoration => Root<StorageDecoration>();

    /// <summary>Levels, chests and weeks on the ferry.</summary>
    public static StorageTMatch TMatch => Root<StorageTMatch>();

    /// <summary>What the player owns on the ferry.</summary>
    public static StorageCurrencyTMatch CurrencyTMatch => Root<StorageCurrencyTMatch>();

    /// <summary>Lessons on the ferry.</summary>
    public static StorageDecorationGuide DecorationGuide => Root<StorageDecorationGuide>();

    static T Root<T>() where T : StorageBase => StorageManager.Instance.GetStorage<T>();
}
