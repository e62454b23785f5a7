/// <summary>Makes the root records and hands them to the store.</summary>
public class StorageSubSystem : GlobalSystem<StorageSubSystem>, IInitable
{
    public void Init()
    {
        StorageManager.Instance.Init(
        [
            new StorageCommon(), new StorageHome(), new StorageGame(), new StorageDecoration(),
            new StorageTMatch(), new StorageCurrencyTMatch(), new StorageDecorationGuide(),
        ]);
        StorageManager.Instance.LocalInterval = 5;
    }

    public void Release() { }
}
