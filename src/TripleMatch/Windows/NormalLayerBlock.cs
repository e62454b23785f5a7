namespace TMatch;

/// <summary>Keeps touches from all that lies below it.</summary>
[AssetAddress("TMatch/Prefabs/UINormalLayerBlock")]
public sealed class NormalLayerBlock : UIView;
