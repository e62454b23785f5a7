/// <summary>Lets the player choose the language of the game.</summary>
public class UIPopupLanguageController : SettingsPageController
{
    string chosen = LocalizationManager.Instance.GetCurrentLocale();

    protected override void PrivateAwake()
    {
        ShowLanguages();
        BindEvent("Root/OKButton", action: _ => Confirm());
    }

    void ShowLanguages()
    {
        var languages = LanguageModel.GetCfg();
        GetItem("Root/Languages")!.ShowRows(LocalizationManager.supportedLocale, (row, locale) =>
        {
            GetItem<LocalizeText>("Text", row).SetText(languages[locale].DisStr);
            GetItem("Icon", row)!.ActiveSelf = locale == chosen;
            BindClick("", par: row, action: _ =>
            {
                chosen = locale;
                ShowLanguages();
            });
        });
    }

    /// <summary>All that was built in the old language goes, so that the way leads through the door.</summary>
    void Confirm()
    {
        if (chosen == LocalizationManager.Instance.GetCurrentLocale())
            AnimCloseWindow();
        else
            AnimCloseWindow(() =>
            {
                LocalizationManager.Instance.SetCurrentLocale(chosen);
                SceneFsm.mInstance.BackToLogin();
            });
    }
}
