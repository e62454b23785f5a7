/// <summary>Knows whether the player has agreed to the privacy terms, which comes before anything is loaded.</summary>
public class PrivacyModel : Singleton<PrivacyModel>
{
    /// <summary>The preference that stands for the consent.</summary>
    public const string GDPR = "GDPR";

    public bool ShouldShowPrivacy() => !Saved.Home.Privacy_agreed && !Runtime.Current.Preferences.Has(GDPR);

    /// <summary>Asks for the consent, if it is still needed.</summary>
    public void TryToShowPrivacy()
    {
        if (ShouldShowPrivacy())
            UIManager.Instance.OpenRizezuzWindow("PrivacyPolicy", windowType: UIWindowType.PopupTip);
    }

    public void SetPrivacyAgreed(bool agreed)
    {
        if (agreed)
            Runtime.Current.Preferences.Set(GDPR, 1);
        else
            Runtime.Current.Preferences.Delete(GDPR);
        Saved.Home.Privacy_agreed = agreed;
    }
}
