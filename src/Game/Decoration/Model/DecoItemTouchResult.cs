/// <summary>What a touch found: nothing, unless something lies nearer than the farthest depth.</summary>
public readonly record struct DecoItemTouchResult(float z)
{
    public DecoItemTouchResult() : this(DecoWorld.DefaultZ) { }

    public bool result => z < DecoWorld.DefaultZ;
}
