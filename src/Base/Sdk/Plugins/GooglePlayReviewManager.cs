namespace Prexel;

/// <summary>Lets the player rate the game, inside it if the store can.</summary>
public class GooglePlayReviewManager : Manager<GooglePlayReviewManager>
{
    Func<Task>? _playReviewInfo;

    /// <summary>Gets a review ready, so that it opens without delay.</summary>
    public void Prepare() => Fetch().WrapErrors();

    /// <summary>Shows the review that is ready. Without one the game's own page takes its place.</summary>
    public void OpenReview()
    {
        var review = _playReviewInfo;
        _playReviewInfo = null;
        if (review != null)
            review().WrapErrors();
        else
        {
            Log.Info("In App Review Launch Error : _playReviewInfo is null (没有拉到信息)!");
            Global.OpenAppStore();
        }
    }

    async Task Fetch() => _playReviewInfo = await OutsideServices.Instance.Reviews.Prepare() ?? _playReviewInfo;
}
