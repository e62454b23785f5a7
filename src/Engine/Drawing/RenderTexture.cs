namespace Willowmend.Engine;

/// <summary>
/// A texture that cameras draw to. It lives on the graphics card alone: room is made when it is first drawn to, and made
/// again after <see cref="Release"/>. Without a window it stays clear.
/// </summary>
public sealed class RenderTexture(string name, int width, int height) : Texture(name, width, height, null)
{
    int antiAliasing = 1;

    /// <summary>More than 1 smooths the edges of what is drawn, always with four samples a pixel. A change clears the texture.</summary>
    public int AntiAliasing
    {
        get => antiAliasing;
        set
        {
            if (antiAliasing == value)
                return;
            antiAliasing = value;
            Release();
        }
    }

    /// <summary>How many times wider and higher the graphics card keeps it than it is.</summary>
    public int Fineness => antiAliasing > 1 ? 2 : 1;

    /// <summary>Takes over what another texture shows, stretched to this one's size.</summary>
    public void Copy(Texture from) => Runtime.Current.Stage.Painter?.Copy(from, this);

    /// <summary>Gives the room on the graphics card back until the texture is next drawn to.</summary>
    public void Release()
    {
        Card?.Dispose();
        Card = null;
    }
}
