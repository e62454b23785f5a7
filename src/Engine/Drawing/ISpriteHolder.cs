namespace Willowmend.Engine;

/// <summary>Something that shows one sprite, which can be exchanged.</summary>
public interface ISpriteHolder
{
    Sprite? Sprite { get; set; }
}
