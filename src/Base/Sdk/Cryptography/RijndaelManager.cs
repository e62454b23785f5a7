using System.Security.Cryptography;
using System.Text;

namespace ZorvanSDK.Util;

/// <summary>
/// The cipher of everything in the preferences that must not be read off the device: AES with a 256-bit key, the same
/// start vector for every value. Key and vector come from the secrets of this installation.
/// </summary>
public class RijndaelManager : Singleton<RijndaelManager>
{
    public byte[]? RijndaelKey { get; set; }
    public byte[]? RijndaelIV { get; set; }

    public byte[] EncryptStringToBytes(string plainText)
    {
        ThrowIfEmpty(plainText?.Length, nameof(plainText));
        return Encrypt(Encoding.UTF8.GetBytes(plainText!));
    }

    public string DecryptStringFromBytes(byte[] cipherText)
    {
        ThrowIfEmpty(cipherText?.Length, nameof(cipherText));
        return Encoding.UTF8.GetString(Decrypt(cipherText!));
    }

    public byte[] EncryptBytesToBytes(byte[] plainBytes)
    {
        ThrowIfEmpty(plainBytes?.Length, nameof(plainBytes));
        return Encrypt(plainBytes!);
    }

    public byte[] DecryptBytesFromBytes(byte[] cipherBytes)
    {
        ThrowIfEmpty(cipherBytes?.Length, nameof(cipherBytes));
        return Decrypt(cipherBytes!);
    }

    byte[] Encrypt(byte[] plain)
    {
        using var aes = Make();
        return aes.EncryptCbc(plain, RijndaelIV!);
    }

    byte[] Decrypt(byte[] cipher)
    {
        using var aes = Make();
        return aes.DecryptCbc(cipher, RijndaelIV!);
    }

    Aes Make()
    {
        ThrowIfEmpty(RijndaelKey?.Length, "Key");
        ThrowIfEmpty(RijndaelIV?.Length, "IV");
        var aes = Aes.Create();
        aes.Key = RijndaelKey!;
        return aes;
    }

    static void ThrowIfEmpty(int? length, string name)
    {
        if (length is null or 0)
            throw new ArgumentNullException(name);
    }
}
