namespace Prexel;

/// <summary>This part stops listening.</summary>
public sealed partial class AdsManager
{
    /// <summary>No longer hears what becomes of ads. Those that are ready stay.</summary>
    public void Clear()
    {
        if (Services.m_AdsDispather is not { } listener)
            return;
        listener.onAdsLoadFinish -= OnAdsLoadFinish;
        listener.onAdsPlayFinish -= OnAdsPlayFinish;
        listener.onAdsWatched -= OnAdsWatched;
    }
}
