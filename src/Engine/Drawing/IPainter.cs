namespace Willowmend.Engine;

/// <summary>Turns draw lists into pixels. Without a window there is none.</summary>
public interface IPainter
{
    /// <summary>Draws to the texture of the picture's camera.</summary>
    void Draw(Picture picture);

    /// <summary>Copies what one texture shows into another one, stretched to its size.</summary>
    void Copy(Texture from, RenderTexture to);

    /// <summary>The pixels as <see cref="Texture.Pixels"/> keeps them.</summary>
    byte[] Read(Texture texture);
}
