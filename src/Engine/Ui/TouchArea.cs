namespace Willowmend.Engine;

/// <summary>Catches touches in its rectangle and shows nothing.</summary>
public sealed class TouchArea : Graphic
{
    protected override void Build(Shape shape) { }
}
