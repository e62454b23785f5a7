namespace ZorvanSDK.Asset;

/// <summary>
/// The name of an event's file on the server, which ends in a version and the digest: "act_easter_main_7_DIGEST.ab" is version 7 of
/// "act/easter/main.ab".
/// </summary>
public readonly record struct ActivityFileName(string File, string Version, string Md5)
{
    /// <summary>False for a name without these parts.</summary>
    public static bool TryParse(string name, out ActivityFileName parsed)
    {
        var pieces = Path.ChangeExtension(name, null).Split('_');
        parsed = pieces.Length < 3 ? default : new(string.Join('/', pieces[..^2]) + Bundle.Extension, pieces[^2], pieces[^1]);
        return pieces.Length >= 3;
    }
}
