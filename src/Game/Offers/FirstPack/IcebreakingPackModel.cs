/// <summary>The first offer for money.</summary>
public class IcebreakingPackModel : FirstPackModel<IcebreakingPackModel>
{
    public override StorageIceBreakPack packData => Saved.Home.IceBreakPackData;
    protected override int PackType => 1;
}

/// <summary>Another one for who let the first one go.</summary>
public class IcebreakingPackSecondModel : FirstPackModel<IcebreakingPackSecondModel>
{
    public override StorageIceBreakPack packData => Saved.Home.SecondIceBreakPackData;
    protected override int PackType => 3;
}
