using System.Text;

namespace Willowmend.Engine;

/// <summary>A text or any other file that the game reads itself.</summary>
public sealed class TextFile(byte[] bytes)
{
    string? text;

    public TextFile(string text) : this(Encoding.UTF8.GetBytes(text)) => this.text = text;

    public byte[] Bytes { get; } = bytes;

    /// <summary>The bytes read as UTF-8.</summary>
    public string Text => text ??= Encoding.UTF8.GetString(Bytes);
}
