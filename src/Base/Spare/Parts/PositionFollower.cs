/// <summary>Is always where another object is.</summary>
public class PositionFollower : Component
{
    [Field] public SceneObject? reference { get; set; }

    protected override void Updated()
    {
        if (reference.Exists())
            Object.Position = reference.Position;
    }
}
