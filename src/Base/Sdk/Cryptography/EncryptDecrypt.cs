using System.Security.Cryptography;
using System.Text;

namespace ZorvanSDK.Asset;

/// <summary>The cipher of protected texts among the assets: AES with a 16-letter key, block by block, framed in Base64.</summary>
public static class EncryptDecrypt
{
    static readonly PerRuntime<string> key = new(static () => "");

    /// <summary>Comes from the secrets of this installation.</summary>
    public static string Key
    {
        get => key.Value;
        set => key.Existing = value;
    }

    public static string? Encrypt(string? text) => string.IsNullOrEmpty(text) ? null : Convert.ToBase64String(EncryptBytes(Encoding.UTF8.GetBytes(text))!);

    public static string? Decrypt(string? text) => string.IsNullOrEmpty(text) ? null : Encoding.UTF8.GetString(DecryptBytes(Convert.FromBase64String(text))!);

    public static byte[]? EncryptBytes(byte[]? bytes)
    {
        using var aes = Make();
        return bytes == null ? null : aes.EncryptEcb(bytes, PaddingMode.PKCS7);
    }

    public static byte[]? DecryptBytes(byte[]? bytes)
    {
        using var aes = Make();
        return bytes == null ? null : aes.DecryptEcb(bytes, PaddingMode.PKCS7);
    }

    static Aes Make()
    {
        var aes = Aes.Create();
        aes.Key = Encoding.UTF8.GetBytes(Key);
        return aes;
    }
}
