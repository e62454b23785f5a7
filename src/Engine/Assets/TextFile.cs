using System.Text;

namespace Willowmend.Engine;

/// <summary>A text or any other file that the game reads itself.</summary>
public sealed class TextFile(byte[] bytes)
{
    public TextFile(string text) : this(Encoding.UTF8.GetBytes(text)) { }

    public byte[] Bytes { get; } = bytes;

    /// <summary>The bytes read as UTF-8, anew each time: most texts are read once.</summary>
    public string Text => Encoding.UTF8.GetString(Bytes);
}
