using System.Reflection;
using System.Security.Cryptography;
using System.Text;

/// <summary>
/// The keys of this installation. They lie in "secrets.json" in the player's data folder, or in environment variables of
/// the form WILLOWMEND_AESKEY that go before it, and never among the game's own files. At the first start a
/// development build makes keys of its own. A copy, "secrets.spare.json", stands in for a file that is lost or damaged.
/// </summary>
public class Secrets
{
    const string FileName = "secrets.json";

    static readonly PerRuntime<Secrets> instance = new();

    /// <summary>Shared with the game server: encrypts all bodies and proves the device login.</summary>
    public string API_Server_Secret_Release = "";
    public string API_Server_Secret_Beta = "";

    /// <summary>Protects saves and caches: 32 bytes and 16 bytes, as Base64.</summary>
    public string AesKey = "";
    public string AesVector = "";

    /// <summary>Protects packed texts: 16 letters.</summary>
    public string AssetKey = "";

    /// <summary>The secrets that <see cref="Use"/> brought. Using them before is a mistake in the start sequence.</summary>
    public static Secrets Instance => instance.Existing ?? throw new InvalidOperationException("The secrets were not read yet.");

    /// <summary>Reads the secrets, or makes them where that is allowed, and hands the ciphers their keys. Says what is missing otherwise.</summary>
    public static void Use(string? dataFolder, bool mayMake)
    {
        var path = dataFolder == null ? null : Path.Combine(dataFolder, FileName);
        var secrets = path != null && File.Exists(path) ? Read(path, mayMake) : new Secrets();
        if (mayMake && path == null)
            secrets.MakeMissing(new());
        else if (mayMake)
            Keep(path!, secrets);
        // Only now, so that nothing of it ends up in the file.
        secrets.ReadEnvironment();
        secrets.Check(path ?? FileName);
        instance.Existing = secrets;
        RijndaelManager.Instance.RijndaelKey = Convert.FromBase64String(secrets.AesKey);
        RijndaelManager.Instance.RijndaelIV = Convert.FromBase64String(secrets.AesVector);
        EncryptDecrypt.Key = secrets.AssetKey;
    }

    static IEnumerable<FieldInfo> Fields => typeof(Secrets).GetFields(BindingFlags.Instance | BindingFlags.Public);

    void ReadEnvironment()
    {
        foreach (var field in Fields)
            if (Environment.GetEnvironmentVariable("WILLOWMEND_" + field.Name.ToUpperInvariant()) is { Length: > 0 } value)
                field.SetValue(this, value);
    }

    /// <summary>Takes what is missing from a spare copy, and makes what that lacks, too.</summary>
    bool MakeMissing(Secrets spare)
    {
        var before = Json.Write(this);
        API_Server_Secret_Beta = Or(API_Server_Secret_Beta, spare.API_Server_Secret_Beta, () => RandomNumberGenerator.GetHexString(32, lowercase: true));
        API_Server_Secret_Release = Or(API_Server_Secret_Release, spare.API_Server_Secret_Release, () => RandomNumberGenerator.GetHexString(32, lowercase: true));
        AesKey = Or(AesKey, spare.AesKey, () => Convert.ToBase64String(RandomNumberGenerator.GetBytes(32)));
        AesVector = Or(AesVector, spare.AesVector, () => Convert.ToBase64String(RandomNumberGenerator.GetBytes(16)));
        AssetKey = Or(AssetKey, spare.AssetKey, () => RandomNumberGenerator.GetHexString(16, lowercase: true));
        return Json.Write(this) != before;

        static string Or(string value, string kept, Func<string> make) => value.Length > 0 ? value : kept.Length > 0 ? kept : make();
    }

    void Check(string path)
    {
        foreach (var field in Fields)
            if (field.GetValue(this) is not string { Length: > 0 })
                throw new InvalidOperationException(
                    $"The secret {field.Name} is empty. Set it in {path} or in the environment variable WILLOWMEND_{field.Name.ToUpperInvariant()}.");
        foreach (var (name, bytes, wanted) in Unusable)
            throw new InvalidOperationException($"The secret {name} in {path} must have {wanted} bytes, not {Math.Max(0, bytes)}.");
    }

    /// <summary>The keys whose length no cipher takes.</summary>
    IEnumerable<(string Name, int Bytes, int Wanted)> Unusable => new[]
    {
        (nameof(AesKey), Bytes(AesKey), 32),
        (nameof(AesVector), Bytes(AesVector), 16),
        (nameof(AssetKey), Encoding.UTF8.GetByteCount(AssetKey), 16),
    }.Where(key => key is var (_, bytes, wanted) && bytes != 0 && bytes != wanted);

    static int Bytes(string base64)
    {
        var buffer = new byte[base64.Length];
        return Convert.TryFromBase64String(base64, buffer, out var count) ? count : -1;
    }

    /// <summary>Completes the keys and writes them down twice: without them nobody can read the player's save any more.</summary>
    static void Keep(string path, Secrets secrets)
    {
        var spare = Path.ChangeExtension(path, ".spare.json");
        var kept = File.Exists(spare) ? Read(spare, mayMake: true) : new();
        if (secrets.MakeMissing(kept))
            Write(path, secrets);
        if (Json.Write(kept) == Json.Write(secrets))
            return;
        try { Write(spare, secrets); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"There is no second copy of the keys yet: {error.Message}");
        }
    }

    /// <summary>Without its keys the old save cannot be read, but the player gets in, and the server may still have a copy.</summary>
    static Secrets Read(string path, bool mayMake)
    {
        var secrets = new Secrets();
        try
        {
            secrets = Json.Read<Secrets>(WholeFile.Read(path));
            if (!mayMake || !secrets.Unusable.Any())
                return secrets;
        }
        catch (FormatException) when (mayMake) { }
        Log.Error($"Keys in {path} are damaged. The file is kept as \"{Path.GetFileName(path)}.damaged\"; others take their place.");
        WholeFile.Copy(path, path + ".damaged");
        foreach (var (name, _, _) in secrets.Unusable)
            typeof(Secrets).GetField(name)!.SetValue(secrets, "");
        return secrets;
    }

    static void Write(string path, Secrets secrets)
    {
        WholeFile.Write(path, Json.Write(secrets, JsonStyle.Indented), isSecret: true);
        Log.Info($"The keys of this installation are in {path}");
    }
}
