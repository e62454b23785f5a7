using System.Text;

namespace Willowmend.Engine.Tests;

public class Rc4Tests
{
    [Theory]
    [InlineData("Key", "Plaintext", "BBF316E8D940AF0AD3")]
    [InlineData("Wiki", "pedia", "1021BF0420")]
    [InlineData("Secret", "Attack at dawn", "45A01F645FC35B383552544B9BF5")]
    public void Gives_the_published_cipher_texts_and_undoes_them(string key, string plain, string cipher)
    {
        var keyBytes = Encoding.UTF8.GetBytes(key);

        var encrypted = Rc4.Apply(keyBytes, Encoding.UTF8.GetBytes(plain));

        Assert.Equal(cipher, Convert.ToHexString(encrypted));
        Assert.Equal(plain, Encoding.UTF8.GetString(Rc4.Apply(keyBytes, encrypted)));
    }

    [Fact]
    public void Takes_the_first_256_bytes_of_a_longer_key()
    {
        var key = Enumerable.Range(0, 300).Select(n => (byte)(n * 7)).ToArray();

        Assert.Equal(Rc4.Apply(key.AsSpan(0, 256), new byte[40]), Rc4.Apply(key, new byte[40]));
    }

    [Fact]
    public void Texts_travel_as_texts()
    {
        var encrypted = Rc4.Encrypt("Schlüssel", "Zwölf 十二");
        Assert.Equal(Convert.ToBase64String(Rc4.Apply(Encoding.Unicode.GetBytes("Schlüssel"), Encoding.Unicode.GetBytes("Zwölf 十二"))), encrypted);
        Assert.Equal("Zwölf 十二", Rc4.Decrypt("Schlüssel", encrypted));
    }

    [Fact]
    public void Refuses_an_empty_key() => Assert.Throws<ArgumentException>(() => Rc4.Apply([], [1]));
}
