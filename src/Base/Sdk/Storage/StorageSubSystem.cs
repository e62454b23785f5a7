/// <summary>Makes the root records and hands them to the store.</summary>
public class StorageSubSystem : GlobalSystem<StorageSubSystem>, IInitable
{
    /// <summary>A new save.</summary>
    static IEnumerable<StorageBase> Roots =>
    [
        new StorageCommon(), new StorageHome(), new StorageGame(), new StorageDecoration(),
        new StorageTMatch(), new StorageCurrencyTMatch(), new StorageDecorationGuide(),
    ];

    /// <summary>Gets to know all that a save holds, so that the first real one is written as fast as any. Any thread may do so.</summary>
    public static void Prepare() => SaveDocument.Write(Roots.ToDictionary(root => root.GetType().Name), withNulls: true);

    public void Init()
    {
        StorageManager.Instance.Init(Roots);
        StorageManager.Instance.LocalInterval = 5;
    }

    public void Release() { }
}
