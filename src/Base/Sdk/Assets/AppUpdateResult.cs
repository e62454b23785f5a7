namespace ZorvanSDK.Asset;

/// <summary>What the check for a newer version of the program found.</summary>
public enum AppUpdateResult { Newest, Suggested, Force }
