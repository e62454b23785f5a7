namespace ZorvanSDK.Storage;

/// <summary>The amount of one currency of the wallet. A change is saved in the next frame: money may have been paid for it.</summary>
public partial class StorageCurrency : StorageBase
{
    float _vc0;
    int _vc1;

    public int GetValue() => SplitCount.Join(_vc0, _vc1);

    /// <summary>Stores an amount; one below 0 counts as 0.</summary>
    public void SetValue(int value)
    {
        if (value == GetValue())
            return;
        (_vc0, _vc1) = SplitCount.Split(value);
        StorageManager.Instance.Changed(syncForce: true);
    }
}
