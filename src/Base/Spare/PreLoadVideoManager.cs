/// <summary>Keeps films at hand that are soon to be played.</summary>
public class PreLoadVideoManager : Singleton<PreLoadVideoManager>
{
    readonly Dictionary<string, VideoClip> _videoClips = [];

    public void PreLoadVideo(string videoName)
    {
        var path = $"Video/{videoName}";
        if (!_videoClips.ContainsKey(path) && LoadVideo(path) is { } clip)
            _videoClips.Add(path, clip);
    }

    /// <summary>The film of this path, or null.</summary>
    public VideoClip? LoadVideo(string videoClipPath) =>
        _videoClips.GetValueOrDefault(videoClipPath) ?? (Runtime.Current.Assets.Has<VideoClip>(videoClipPath) ? Runtime.Current.Assets.Load<VideoClip>(videoClipPath) : null);
}
