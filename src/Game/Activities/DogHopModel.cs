/// <summary>Biscuit's event.</summary>
public class DogHopModel : ActivityEntityBase<DogHopModel>
{
    public StorageDogHope StorageDogHope => StorageManager.Instance.GetStorage<StorageHome>().DogHopes.GetOrAdd(StorageKey);

    public bool IsOpenActivity() => IsOpened();
    public bool CanShowStartView() => IsOpened() && !StorageDogHope.IsShowStartView;
}
