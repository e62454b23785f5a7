namespace Framework.Wrapper;

/// <summary>
/// Holds a scene object that may be missing: every question then has a neutral answer and every order does nothing.
/// Of the two spaces, 0 is the world and anything else the parent.
/// </summary>
public class GameObjectWrapper
{
    readonly SceneObject? _gameObject;

    public GameObjectWrapper(SceneObject? go)
    {
        if (!go.Exists())
            Log.Error("GameObjectWrapper: gameObject is null");
        _gameObject = go;
    }

    public SceneObject? GameObject => _gameObject;

    public string? Name
    {
        get => Present?.Name;
        set
        {
            if (Present is { } here && value != null)
                here.Name = value;
        }
    }

    SceneObject? Present => _gameObject.Exists() ? _gameObject : null;

    public int GetInstanceID() => Present?.Id ?? 0;
    public string GetNameMark() => Present is { } here ? here.Name + here.Parent?.Name : "";
    public bool GetActive() => Present?.ActiveSelf ?? false;
    public bool IsActive() => GetActive();
    public void SetActive(bool active) => Do(here => here.ActiveSelf = active);
    public int GetLayer() => Present?.Layer ?? 0;
    public virtual void SetLayer(int layer) => Do(here => here.Layer = layer);

    public Vector3 GetPosition(int relativeTo) => Present is { } here ? relativeTo == 0 ? here.Position : here.LocalPosition : Vector3.Zero;
    public Quaternion GetRotation(int relativeTo) => Present is { } here ? relativeTo == 0 ? here.Rotation : here.LocalRotation : Quaternion.Identity;
    public Vector3 GetEulerAngles(int relativeTo) => Angles.Of(GetRotation(relativeTo));
    public Vector3 GetScale(int relativeTo) => Present is { } here ? relativeTo == 0 ? here.WorldScale : here.LocalScale : Vector3.One;
    public Vector3 GetRight() => Present?.Right ?? Vector3.Zero;
    public Vector3 GetForward() => Present?.Forward ?? Vector3.Zero;
    public Vector3 GetUp() => Present?.Up ?? Vector3.Zero;
    public float GetAngleH() => Present is { } here ? TransformUtil.GetAngleH(here.Rotation) : 0;
    public Matrix4x4 GetLocalToWorldMatrix() => Present?.ToWorld ?? Matrix4x4.Identity;
    public Matrix4x4 GetWorldToLocalMatrix() => Present is { } here && Matrix4x4.Invert(here.ToWorld, out var inverse) ? inverse : Matrix4x4.Identity;

    public void SetPosition(Vector3 position, int relativeTo) => Do(here =>
    {
        if (relativeTo == 0)
            here.Position = position;
        else
            here.LocalPosition = position;
    });

    public void SetRotation(Quaternion rotation, int relativeTo) => Do(here =>
    {
        if (relativeTo == 0)
            here.Rotation = rotation;
        else
            here.LocalRotation = rotation;
    });

    public void SetEulerAngles(Vector3 eulerAngles, int relativeTo) => SetRotation(Angles.ToRotation(eulerAngles), relativeTo);

    /// <summary>Faces a direction and stays upright.</summary>
    public void SetRotationH(Vector3 dir)
    {
        if (TransformUtil.ToRotationH(dir, out var rotation))
            SetRotation(rotation, 0);
    }

    public void SetRotation(Vector3 dir, Vector3 up)
    {
        if (TransformUtil.ToRotation(dir, up, out var rotation))
            SetRotation(rotation, 0);
    }

    public void SetAngleH(float angle) => SetRotation(Angles.About(Vector3.UnitY, angle), 0);

    public void SetScale(float scale) => SetScale(new Vector3(scale), 1);

    /// <summary>Sets a scale that is above 0 in every part; any other is ignored.</summary>
    public void SetScale(Vector3 scale, int relativeTo) => Do(here =>
    {
        var above = relativeTo == 0 && here.Parent != null ? here.Parent.WorldScale : Vector3.One;
        if (IsPositive(scale) && IsPositive(above))
            here.LocalScale = scale / above;
    });

    public SceneObject? GetParent() => Present?.Parent;

    /// <summary>Moves the object; unless its world place stays, it comes to lie on the parent, with its own scale.</summary>
    public void SetParent(SceneObject? parent, bool worldPositionStays) => Do(here =>
    {
        here.SetParent(parent, worldPositionStays ? Placing.KeepWorld : Placing.KeepLocal);
        if (!worldPositionStays)
            (here.LocalPosition, here.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
    });

    public void SetParent(GameObjectWrapper? parent, bool worldPositionStays) => SetParent(parent?.Present, worldPositionStays);

    public int GetChildCount() => Present?.Children.Count ?? 0;

    public void AttachChild(SceneObject? child, Vector3 position = default, Quaternion? rotation = null, Vector3? scale = null)
    {
        if (Present == null || !child.Exists())
            return;
        child.Parent = Present;
        (child.LocalPosition, child.LocalRotation, child.LocalScale) = (position, rotation ?? Quaternion.Identity, scale ?? Vector3.One);
    }

    public void AttachChild(GameObjectWrapper? child, Vector3 position = default, Quaternion? rotation = null, Vector3? scale = null)
    {
        if (Present == null || child == null)
            return;
        child.SetParent(Present, worldPositionStays: false);
        child.SetPosition(position, 1);
        child.SetRotation(rotation ?? Quaternion.Identity, 1);
        child.SetScale(scale ?? Vector3.One, 1);
    }

    /// <summary>Moves a child to the scene's top, where it keeps its place in the world.</summary>
    public void DetachChild(SceneObject? child)
    {
        if (child.Exists())
            child.SetParent(null, Placing.KeepWorld);
    }

    public void DetachChild(GameObjectWrapper? child) => DetachChild(child?.Present);

    public Vector3 TransformPoint(Vector3 position) => _gameObject!.PointToWorld(position);
    public Vector3 TransformVector(Vector3 position) => Vector3.TransformNormal(position, _gameObject!.ToWorld);
    public Vector3 InverseTransformPoint(Vector3 position) => _gameObject!.PointToLocal(position);
    public Vector3 InverseTransformVector(Vector3 position) => Vector3.TransformNormal(position, GetWorldToLocalMatrix());

    static bool IsPositive(Vector3 scale) => scale is { X: > 0, Y: > 0, Z: > 0 };

    void Do(Action<SceneObject> action)
    {
        if (Present is { } here)
            action(here);
    }
}
