namespace TMatch;

/// <summary>The level waits. From here the player can leave it, and switch music and sounds.</summary>
[AssetAddress("TMatch/Prefabs/UISuspend")]
public sealed class UITMatchLevelPauseController : UIPopup
{
    [ComponentBinder("Sound")] Button soundButton = null!;
    [ComponentBinder("Music")] Button musicButton = null!;
    [ComponentBinder("Notice")] Button noticeButton = null!;
    [ComponentBinder("UserText")] LocalizeText userText = null!;
    [ComponentBinder("VersionText")] LocalizeText versionText = null!;

    protected override Action EmptyCloseAction => CloseOnClick;

    protected override void OnViewOpen(UIViewParam? param)
    {
        base.OnViewOpen(param);
        CommonUtils.TMatchRefreshImageByDifficulty(Object, TMatchSystem.LevelController.LevelData.layoutCfg.difficultyMark);
        SetClickListener("Root/CloseButton", CloseOnClick);
        SetClickListener("Root/ButtonGruop/PlayButton", CloseOnClick);
        SetClickListener("Root/ButtonGruop/QuitButton", QuitOnClick);
        musicButton.Clicked += () => Refresh(musicButton, SettingManager.Instance.MusicClose = !SettingManager.Instance.MusicClose);
        soundButton.Clicked += () => Refresh(soundButton, SettingManager.Instance.SoundClose = !SettingManager.Instance.SoundClose);
        Refresh(musicButton, SettingManager.Instance.MusicClose);
        Refresh(soundButton, SettingManager.Instance.SoundClose);
        // A desktop has no page on which the player settles who may send him notices.
        noticeButton.Object.ActiveSelf = false;
        // Who was never online has none.
        userText.Object.ActiveSelf = Saved.Common.PlayerId != 0;
        userText.SetTerm("UI_setting_user_id", Utils.PlayerIdToString((long)Saved.Common.PlayerId));
        versionText.SetText(VersionManager.Instance.GetResDesplayVersion());
    }

    static void Refresh(Button button, bool isOff)
    {
        button.Object.Find("On")!.ActiveSelf = !isOff;
        button.Object.Find("Off")!.ActiveSelf = isOff;
    }

    static void CloseOnClick() => UIViewSystem.Instance.Close<UITMatchLevelPauseController>();

    static void QuitOnClick()
    {
        CloseOnClick();
        UIViewSystem.Instance.Open<UITMatchLevelInterruptController>();
    }
}
