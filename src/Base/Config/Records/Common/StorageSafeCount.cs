namespace ZorvanSDK.Storage;

/// <summary>
/// The amount of one thing of the ferry. Unlike that of a <see cref="StorageCurrency"/>, a change waits for the next usual save: a
/// level that is won and a purchase save at once by themselves.
/// </summary>
public partial class StorageSafeCount : StorageBase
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
        StorageManager.Instance.Changed(syncForce: false);
    }
}
