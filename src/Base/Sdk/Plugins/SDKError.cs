namespace Prexel.PluginStructs;

/// <summary>Why an outside service did not do what it was asked.</summary>
/// <param name="err">One of the errors of <see cref="Constants"/>, 0 for success.</param>
/// <param name="channelErrno">The service's own number; -1 when it gave only a text.</param>
public sealed record SDKError(int err = Constants.kErrorSuccess, int channelErrno = 0, string errmsg = "");
