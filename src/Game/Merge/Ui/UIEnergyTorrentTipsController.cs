/// <summary>Says for a moment that the energy frenzy was turned on or off.</summary>
public class UIEnergyTorrentTipsController : UIWindowController, ISampled
{
    protected override void PrivateAwake() => isPlayDefaultAudio = false;

    /// <summary>Shows the text of a key, and closes so many seconds after it has appeared.</summary>
    public void PlayAnim(string term, float seconds)
    {
        GetItem<LocalizeText>("Root/Text").SetTerm(term);
        After((_animator?.LengthOf(UIAnimationConst.Appear) ?? 0) + seconds, () => AnimCloseWindow());
    }

    public static void OpenSample() => UIManager.Instance.OpenHomeWindow<UIEnergyTorrentTipsController>(UINameConst.UIEnergyTorrentTips)?.PlayAnim("ui_energy_frenzy_open_tips", 1);
}
