namespace Decoration;

/// <summary>Gives its object the depth that belongs to its height: what stands lower on the screen is nearer.</summary>
public class IsometricObject : Component
{
    public const float TAN_30 = 0.57735f;

    /// <summary>How high the floor lies that it stands on.</summary>
    [Field] public float _floorHeight { get; set; }

    /// <summary>How far its foot lies below its object.</summary>
    [Field] public float _spriteLowerBound { get; set; }

    public void updatePosition(Vector2 position) =>
        Object.Position = new(position, (position.Y - _spriteLowerBound + _floorHeight) * TAN_30);

    /// <summary>Gives it its depth where it is now.</summary>
    public void CaculatePosition() => updatePosition(Object.Position.AsVector2());

    /// <summary>Finds its foot at the lower edge of what is seen of it, whose middle is its object.</summary>
    public void initComponents()
    {
        foreach (var renderer in Object.GetAllBelow<Renderer>())
            _spriteLowerBound = Math.Max(_spriteLowerBound, renderer.Bounds.Size.Y / 2);
    }
}

/// <summary>Keeps the depth of something that moves right, whatever moves it.</summary>
public class IsometricMoving : IsometricObject
{
    public void SetPosition(Vector2 position) => updatePosition(position);

    protected override void LateUpdated() => CaculatePosition();
}
