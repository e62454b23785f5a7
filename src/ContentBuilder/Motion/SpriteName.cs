namespace Willowmend.ContentBuilder.Motion;

/// <summary>Reads "Atlas/Name". What is made here keeps only the names of its sprites, which stay in their atlas.</summary>
static class SpriteName
{
    internal static Sprite Read(ElementReader from, string path)
    {
        from.Check("sprite", path);
        var end = path.LastIndexOf('/');
        return new() { Atlas = path[..Math.Max(end, 0)], Name = path[(end + 1)..], Texture = StandIn.Texture, Pixels = default };
    }
}
