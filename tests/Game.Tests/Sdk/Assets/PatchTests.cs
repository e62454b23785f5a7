using System.Security.Cryptography;
using System.Text;

namespace Willowmend.Game.Tests.Sdk.Assets;

public sealed class PatchTests : RuntimeTest, IPatchRuntime
{
    readonly MemoryAssets assets = new();
    readonly List<string> inForce = [];

    public PatchTests()
    {
        Runtime.Assets.Add(assets);
        HotPatchManager.Patches = this;
    }

    void IPatchRuntime.Load(string module, byte[] patch) => inForce.Add($"{module}: {Encoding.UTF8.GetString(patch)}");
    void IPatchRuntime.Unload(string module) => inForce.RemoveAll(patch => patch.StartsWith(module));

    [Fact]
    public void Only_listed_patches_that_their_maker_signed_come_into_force()
    {
        using var maker = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        using var stranger = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        assets.Add(ConfigurationController.ConfigurationControllerPath, $$"""{"PatchPublicKey":"{{Convert.ToBase64String(maker.ExportSubjectPublicKeyInfo())}}"}""");
        assets.Add("Patches/patchlist", "B.patch\n\nStrange.patch\nChanged.patch\nUnsigned.patch\nMissing.patch\n../Secret\nA.patch\n");
        Add("A", "first", maker);
        Add("B", "second", maker);
        Add("Strange", "third", stranger);
        Add("Changed", "fourth", maker);
        assets.Add("Patches/Changed.patch", "other");
        assets.Add("Patches/Unsigned.patch", "fifth");

        HotPatchManager.Init();
        Assert.Equal(["B: second", "A: first"], inForce);
        Assert.Equal(5, Complaints.Count);
        Complaints.Clear();

        assets.Add("Patches/patchlist", "A.patch");
        Runtime.Assets.Forget();
        HotPatchManager.Init();
        Assert.Equal(["A: first"], inForce);
    }

    void Add(string module, string patch, ECDsa key)
    {
        assets.Add($"Patches/{module}.patch", patch);
        assets.Add($"Patches/{module}.patch.signature", key.SignData(Encoding.UTF8.GetBytes(patch), HashAlgorithmName.SHA256, DSASignatureFormat.Rfc3279DerSequence));
    }
}
