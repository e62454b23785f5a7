using System.Security.Cryptography;

namespace ZorvanSDK.Asset;

/// <summary>What can apply a patch to the running game.</summary>
public interface IPatchRuntime
{
    /// <summary>Puts a patch of a module in force.</summary>
    void Load(string module, byte[] patch);

    void Unload(string module);
}

/// <summary>
/// Hands the patches that come with the content to whatever can apply them. A patch is code from outside, so that only those
/// count that are signed with the maker's key.
/// </summary>
public static class HotPatchManager
{
    const string ASSET_PATH = "Patches";
    const string PATCH_LIST = "patchlist";
    const string PatchEnding = ".patch";
    const string SignatureEnding = ".signature";

    static readonly PerRuntime<List<string>> modules = new(() => []);
    static readonly PerRuntime<IPatchRuntime> patches = new(() => new NoPatches());

    /// <summary>What applies patches. The game as it is built here accepts and ignores them.</summary>
    public static IPatchRuntime Patches
    {
        get => patches.Value;
        set => patches.Existing = value;
    }

    /// <summary>Puts the patches of the current list in force, in its order, and no others.</summary>
    public static void Init()
    {
        Clear();
        foreach (var name in Read(PATCH_LIST)?.Text.Split('\n', StringSplitOptions.RemoveEmptyEntries) ?? [])
        {
            if (Read(name) is not { } patch || Read(name + SignatureEnding) is not { } signature || !IsSigned(patch.Bytes, signature.Bytes))
            {
                Log.Error($"The patch \"{name}\" is missing or not signed by its maker; it is left out.");
                continue;
            }
            var module = name.EndsWith(PatchEnding) ? name[..^PatchEnding.Length] : name;
            Patches.Load(module, patch.Bytes);
            modules.Value.Add(module);
        }
    }

    /// <summary>Takes all patches back.</summary>
    public static void Clear()
    {
        modules.Value.ForEach(Patches.Unload);
        modules.Value.Clear();
    }

    static TextFile? Read(string name)
    {
        var path = $"{ASSET_PATH}/{name}";
        return Runtime.Current.Assets.Has<TextFile>(path) ? ResourcesManager.Instance.LoadResource<TextFile>(path) : null;
    }

    static bool IsSigned(byte[] patch, byte[] signature)
    {
        var key = ConfigurationController.Instance.PatchPublicKey;
        if (key == "")
            return false;
        using var maker = ECDsa.Create();
        maker.ImportSubjectPublicKeyInfo(Convert.FromBase64String(key), out _);
        return maker.VerifyData(patch, signature, HashAlgorithmName.SHA256, DSASignatureFormat.Rfc3279DerSequence);
    }

    sealed class NoPatches : IPatchRuntime
    {
        public void Load(string module, byte[] patch) { }
        public void Unload(string module) { }
    }
}
