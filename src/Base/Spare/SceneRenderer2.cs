namespace Framework;

/// <summary>Lets a camera run for some time, then shows its last picture in an image and switches it off.</summary>
public class SceneRenderer2(string name, Camera camera, TextureImage image) : IDisposable
{
    RenderTexture? _frozen;
    Routine? _coRender;

    public void Render(float time)
    {
        camera.Enabled = true;
        image.Texture = null;
        image.Color = new Color(0, 0, 0, 0);
        CoroutineManager.Instance.StopCoroutine(_coRender);
        _coRender = CoroutineManager.Instance.StartCoroutine(CoDisableCamera(time));
    }

    public virtual void Dispose()
    {
        camera.Enabled = false;
        CoroutineManager.Instance.StopCoroutine(_coRender);
        _frozen?.Release();
        GC.SuppressFinalize(this);
    }

    IEnumerator CoDisableCamera(float time)
    {
        yield return Wait.Seconds(time);
        yield return Wait.FrameEnd;
        if (camera.Target is { } picture)
        {
            _frozen ??= new RenderTexture(name, picture.Width, picture.Height);
            _frozen.Copy(picture);
        }
        else
            DrawFrozen();
        image.Texture = _frozen;
        image.Color = Color.White;
        camera.Enabled = false;
    }

    /// <summary>What goes to the screen cannot be copied from there, so the camera draws it once more.</summary>
    void DrawFrozen()
    {
        _frozen ??= new RenderTexture(name, (int)Layout.Width, (int)Layout.Height);
        _frozen.Release();
        camera.Target = _frozen;
        camera.DrawNow();
        camera.Target = null;
    }
}
