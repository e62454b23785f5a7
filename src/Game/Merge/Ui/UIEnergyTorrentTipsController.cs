/// <summary>Says for a moment that the energy frenzy was turned on or off.</summary>
public class UIEnergyTorrentTipsController : UIWindowController
{
    protected override void PrivateAwake() => isPlayDefaultAudio = false;

    /// <summary>Shows the text of a key, and closes so many seconds after it has appeared.</summary>
    public void PlayAnim(string term, float seconds)
    {
        GetItem<LocalizeText>("Root/Text").SetTerm(term);
        After((_animator?.LengthOf(UIAnimationConst.Appear) ?? 0) + seconds, () => AnimCloseWindow());
    }
}
