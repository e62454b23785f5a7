namespace Willowmend.Engine;

/// <summary>A graphic that knows how much room it needs, so that a <see cref="SizeFitter"/> can give it that.</summary>
public interface IMeasured
{
    float WantedWidth { get; }
    float WantedHeight(float width);
}
