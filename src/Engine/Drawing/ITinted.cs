namespace Willowmend.Engine;

/// <summary>Something whose colour can be read and set: a graphic of the interface, a sprite in the world.</summary>
public interface ITinted
{
    Color Color { get; set; }
}
