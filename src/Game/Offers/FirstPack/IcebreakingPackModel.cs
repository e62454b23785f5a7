/// <summary>The first offer for money.</summary>
public class IcebreakingPackModel : FirstPackModel<IcebreakingPackModel>
{
    public override StorageIceBreakPack packData => StorageManager.Instance.GetStorage<StorageHome>().IceBreakPackData;
    protected override int PackType => 1;
}

/// <summary>Another one for who let the first one go.</summary>
public class IcebreakingPackSecondModel : FirstPackModel<IcebreakingPackSecondModel>
{
    public override StorageIceBreakPack packData => StorageManager.Instance.GetStorage<StorageHome>().SecondIceBreakPackData;
    protected override int PackType => 3;
}
