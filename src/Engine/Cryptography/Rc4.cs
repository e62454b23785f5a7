using System.Text;

namespace Willowmend.Engine;

/// <summary>The RC4 stream cipher, in which game and server wrap the bodies that they exchange.</summary>
public static class Rc4
{
    /// <summary>Encrypts or decrypts, which is the same step, into a new array. Of longer keys the first 256 bytes count.</summary>
    public static byte[] Apply(ReadOnlySpan<byte> key, ReadOnlySpan<byte> data)
    {
        if (key.IsEmpty)
            throw new ArgumentException("The key is empty.", nameof(key));

        Span<byte> state = stackalloc byte[256];
        Schedule(key, state);

        var output = new byte[data.Length];
        byte i = 0, j = 0;
        for (var n = 0; n < data.Length; n++)
        {
            j += state[++i];
            (state[i], state[j]) = (state[j], state[i]);
            output[n] = (byte)(data[n] ^ state[(byte)(state[i] + state[j])]);
        }
        return output;
    }

    /// <summary>Encrypts a text into one that can be sent anywhere. Both count as UTF-16, so a server's secret gives another result here than as bytes.</summary>
    public static string Encrypt(string key, string data) => Convert.ToBase64String(Apply(Encoding.Unicode.GetBytes(key), Encoding.Unicode.GetBytes(data)));

    public static string Decrypt(string key, string data) => Encoding.Unicode.GetString(Apply(Encoding.Unicode.GetBytes(key), Convert.FromBase64String(data)));

    static void Schedule(ReadOnlySpan<byte> key, Span<byte> state)
    {
        for (var n = 0; n < 256; n++)
            state[n] = (byte)n;

        byte j = 0;
        for (var n = 0; n < 256; n++)
        {
            j += (byte)(state[n] + key[n % key.Length]);
            (state[n], state[j]) = (state[j], state[n]);
        }
    }
}
