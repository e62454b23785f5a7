namespace Willowmend.Engine;

/// <summary>A texture that cameras draw to. It lives on the graphics card alone and is made there when it is first drawn to.</summary>
public sealed class RenderTexture(string name, int width, int height) : Texture(name, width, height, null);
