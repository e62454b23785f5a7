/// <summary>Plays a film as soon as its object is there. The picture appears a moment later, when there is something to see.</summary>
public class LoadVideoClip : Component
{
    const float HiddenSeconds = 1;

    /// <summary>
    /// Added to nothing, but set as the whole local position, so the place the picture had must be
    /// kept elsewhere.
    /// </summary>
    static readonly Vector3 outOfSight = new(10000);

    TextureImage? _rawImage;

    [Field] public string videoClipPath { get; set; } = "";

    public void PlayVideo()
    {
        // Without a clip the player stays as it is, yet Started still moves the picture away for a
        // second and then shows it.
        if (PreLoadVideoManager.Instance.LoadVideo(videoClipPath) is not { } clip)
            return;
        var player = Object.GetOrAdd<VideoPlayer>();
        player.Clip = clip;
        player.Play();
        if (_rawImage != null)
            _rawImage.Texture = player.Target;
    }

    public void SetRawImageActive(bool active)
    {
        if (_rawImage != null)
            _rawImage.Object.ActiveSelf = active;
    }

    protected override void Created()
    {
        // Has to come first: PlayVideo gives the player's target to this picture, and skips that
        // while the field is null.
        _rawImage = Object.GetBelow<TextureImage>(hidden: true);
        PlayVideo();
    }

    protected override void Started()
    {
        if (_rawImage?.Object is not { } picture)
            return;
        var place = picture.LocalPosition;
        // Done only after the place was read, since the delayed step puts the picture back there.
        // Moving it leaves ActiveSelf as it was.
        picture.LocalPosition = outOfSight;
        After(HiddenSeconds, () =>
        {
            SetRawImageActive(true);
            picture.LocalPosition = place;
        });
    }
}
