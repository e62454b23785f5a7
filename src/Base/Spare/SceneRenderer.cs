namespace Framework;

/// <summary>Lets a camera draw into an image of the interface, for some time after each request.</summary>
public class SceneRenderer : IDisposable
{
    readonly Camera _camera;
    readonly TextureImage _image;
    readonly RenderTexture _rt;
    Routine? _coRender;

    public SceneRenderer(string name, Camera camera, TextureImage image)
    {
        (_camera, _image) = (camera, image);
        var size = image.Rect.Size;
        _rt = RenderTextureFactory.Instance.Create(name, (int)size.X, (int)size.Y);
        _image.Texture = _rt;
        _camera.Target = _rt;
    }

    /// <summary>Draws now and goes on until this many seconds have passed without another request.</summary>
    public void Render(float time)
    {
        _camera.Enabled = true;
        _camera.DrawNow();
        CoroutineManager.Instance.StopCoroutine(_coRender);
        _coRender = CoroutineManager.Instance.StartCoroutine(CoDisableCamera(time));
    }

    public virtual void Dispose()
    {
        _camera.Target = null;
        _image.Texture = null;
        RenderTextureFactory.Instance.Destroy(_rt);
        GC.SuppressFinalize(this);
    }

    IEnumerator CoDisableCamera(float time)
    {
        yield return Wait.Seconds(time);
        _camera.Enabled = false;
    }
}
