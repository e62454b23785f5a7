namespace Willowmend.Engine;

/// <summary>
/// A texture that cameras draw to. It lives on the graphics card alone: room is made when it is first drawn to, and made
/// again after <see cref="Release"/>. Without a window it stays clear.
/// </summary>
public sealed class RenderTexture(string name, int width, int height) : Texture(name, width, height, null)
{
    /// <summary>Takes over what another texture shows, stretched to this one's size.</summary>
    public void Copy(Texture from) => Runtime.Current.Stage.Painter?.Copy(from, this);

    /// <summary>Gives the room on the graphics card back until the texture is next drawn to.</summary>
    public void Release()
    {
        Card?.Dispose();
        Card = null;
    }
}
