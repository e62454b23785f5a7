namespace Framework;

/// <summary>The one way to the game's cameras.</summary>
public static class CameraManager
{
    static readonly PerRuntime<Camera> mainCamera = new();

    /// <summary>The scene's camera; the same one until it is destroyed. Null when there is none.</summary>
    public static Camera? MainCamera
    {
        get
        {
            if (!mainCamera.Existing.Exists())
                mainCamera.Existing = Runtime.Current.Stage.MainCamera;
            return mainCamera.Existing;
        }
    }

    /// <summary>The camera that sees the interface.</summary>
    public static Camera UICamera => Runtime.Current.Interface.Camera;

    /// <summary>Makes a camera that outlives the scene.</summary>
    public static Camera CreateCamera(string name)
    {
        var home = GameObjectFactory.Create(true);
        home.Name = name;
        return home.Add<Camera>();
    }

    public static void DestroyCamera(Camera? camera)
    {
        if (camera.Exists())
            GameObjectFactory.Destroy(camera.Object);
    }

    /// <summary>Draws all cameras anew that draw to a texture.</summary>
    public static void ReRenderAll()
    {
        foreach (var picture in Runtime.Current.Stage.Pictures.ToArray())
            picture.Camera.DrawNow();
    }
}
