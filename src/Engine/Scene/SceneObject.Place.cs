using System.Numerics;

namespace Willowmend.Engine;

/// <summary>
/// The place of an object. The world is left-handed: x right, y up, z away from the viewer; angles are degrees. Any
/// scale may be 0: what has no inverse then gives zero, never a value that is no number.
/// </summary>
public sealed partial class SceneObject
{
    Vector3 localPosition;
    Quaternion localRotation = Quaternion.Identity;
    Vector3 localScale = Vector3.One;
    Matrix4x4 toWorld = Matrix4x4.Identity;
    bool isMoved;

    /// <summary>The object's rectangle if it is a part of the interface, else null.</summary>
    public UiRect? Rect { get; private set; }

    /// <summary>Grows whenever the object's place in the world changes.</summary>
    public int MoveVersion { get; private set; }

    public Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            if (localPosition == value)
                return;
            localPosition = value;
            Rect?.FollowLocalPosition();
            MarkMoved();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            if (localRotation == value)
                return;
            localRotation = value;
            MarkMoved();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale == value)
                return;
            localScale = value;
            MarkMoved();
        }
    }

    /// <summary>The rotation in degrees: first about z, then x, then y.</summary>
    public Vector3 LocalAngles
    {
        get => Angles.Of(localRotation);
        set => LocalRotation = Angles.ToRotation(value);
    }

    public Vector3 Position
    {
        get => World.Translation;
        set => LocalPosition = parent == null ? value : parent.PointToLocal(value);
    }

    public Quaternion Rotation
    {
        get => parent == null ? localRotation : parent.Rotation * localRotation;
        set => LocalRotation = parent == null ? value : Quaternion.Inverse(parent.Rotation) * value;
    }

    /// <summary>The scale that the object's own and its parents' scales add up to.</summary>
    public Vector3 WorldScale => parent == null ? localScale : parent.WorldScale * localScale;

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);
    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    /// <summary>Leads from this object's space to the world's.</summary>
    public Matrix4x4 ToWorld => World;

    /// <summary>Like <see cref="ToWorld"/>, without a copy.</summary>
    internal ref readonly Matrix4x4 World
    {
        get
        {
            if (isMoved)
                FindPlace();
            return ref toWorld;
        }
    }

    public Vector3 PointToWorld(Vector3 local) => Vector3.Transform(local, ToWorld);

    public Vector3 PointToLocal(Vector3 world)
    {
        var point = parent == null ? world : parent.PointToLocal(world);
        point = Vector3.Transform(point - localPosition, Quaternion.Conjugate(localRotation));
        return new(Divide(point.X, localScale.X), Divide(point.Y, localScale.Y), Divide(point.Z, localScale.Z));

        static float Divide(float value, float scale) => scale == 0 ? 0 : value / scale;
    }

    /// <summary>Turns the object so that its forward axis meets a point in the world.</summary>
    public void LookAt(Vector3 target)
    {
        if (target != Position)
            Rotation = Angles.Look(target - Position);
    }

    /// <summary>Makes this object a part of the interface: a rectangle with anchors and a pivot.</summary>
    public UiRect MakeRect()
    {
        if (Rect != null)
            return Rect;
        Rect = new UiRect(this);
        Rect.FollowLocalPosition();
        return Rect;
    }

    /// <summary>Takes the position that the rectangle worked out.</summary>
    internal void PlaceByRect(Vector2 position)
    {
        if (localPosition.X == position.X && localPosition.Y == position.Y)
            return;
        localPosition.X = position.X;
        localPosition.Y = position.Y;
        MarkMoved();
    }

    void ResetPlace()
    {
        LocalPosition = Vector3.Zero;
        LocalRotation = Quaternion.Identity;
        LocalScale = Vector3.One;
    }

    void PlaceInWorld(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        Position = position;
        Rotation = rotation;
        var above = parent?.WorldScale ?? Vector3.One;
        LocalScale = new(Divide(scale.X, above.X), Divide(scale.Y, above.Y), Divide(scale.Z, above.Z));

        static float Divide(float value, float scale) => scale == 0 ? 1 : value / scale;
    }

    void CopyPlace(SceneObject from)
    {
        localPosition = from.localPosition;
        localRotation = from.localRotation;
        localScale = from.localScale;
        isMoved = true;
        if (from.Rect != null)
            Rect = new UiRect(this, from.Rect);
    }

    void FindPlace()
    {
        isMoved = false;
        toWorld = Matrix4x4.CreateScale(localScale);
        if (!localRotation.IsIdentity)
            toWorld *= Matrix4x4.CreateFromQuaternion(localRotation);
        toWorld.Translation = localPosition;
        if (parent != null)
            toWorld *= parent.World;
    }

    void MarkMoved()
    {
        if (isMoved)
            return;
        isMoved = true;
        MoveVersion++;
        TellMoved();
        foreach (var child in children)
            child.MarkMoved();
    }

    /// <summary>Tells whoever draws that the object has another place or size.</summary>
    internal void TellMoved()
    {
        if (!IsResting)
            scene.Runtime.Stage.Changed();
        foreach (var component in components)
            component.Moved();
    }
}
