namespace ZorvanSDK.Asset;

/// <summary>A bundle and the group of the version file that lists it.</summary>
public readonly record struct AssetGroup(string groupName, string resPath);
