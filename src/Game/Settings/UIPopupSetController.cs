/// <summary>Who the player is here, what he hears, and the ways to language, support and account.</summary>
public class UIPopupSetController : UIWindowController
{
    const int MaxInputLength = 20;

    readonly EventListeners events = new();

    static StorageAvatar Avatar => Saved.Home.AvatarData;

    protected override void PrivateAwake()
    {
        ShowPlayer();
        ShowName();
        BindSwitches();
        BindWays();
        GetItem<LocalizeText>("Root/VersionsText").SetTerm("UI_setting_version", VersionManager.Instance.GetResDesplayVersion().TrimStart('v'));
    }

    protected override void Destroyed() => events.Clear();

    void ShowPlayer()
    {
        var picture = GetItem<Image>("Root/PlayerGroup/HeadGroup/Head");
        PlayerPicture.ShowOn(picture);
        events.Add(EventEnum.UPDATE_HEAD, _ => PlayerPicture.ShowOn(picture));

        // Who has never been online has no number yet.
        var id = Utils.PlayerIdToString((long)Saved.Common.PlayerId);
        var number = GetItem<LocalizeText>("Root/PlayerGroup/ID");
        number.SetTerm("UI_setting_user_id", id);
        var copy = BindEvent("Root/PlayerGroup/CopyButton", action: _ =>
        {
            Runtime.Current.Shell.Clipboard = id;
            CommonUtils.OpenCommonConfirmWindow(new() { DescString = "ui_id_copied" });
        });
        number.Object.ActiveSelf = copy!.ActiveSelf = Saved.Common.PlayerId != 0;
        if (Avatar.UserName.IsEmptyString() && Saved.Common.PlayerId != 0)
            Avatar.UserName = "Player " + id;
    }

    /// <summary>Every letter counts at once. A field that is left empty keeps the name that was there.</summary>
    void ShowName()
    {
        var before = Avatar.UserName;
        var field = GetItem<TextField>("Root/PlayerGroup/Name");
        field.Limit = MaxInputLength;
        field.SetSilently(before);
        field.Changed += name => Avatar.UserName = name.Trim().IsEmptyString() ? before : name.Trim();
        // Whoever wants another name need not wipe out the old one first.
        BindEvent("Root/PlayerGroup/EditButton", action: _ =>
        {
            field.TakeKeys();
            field.Select(..);
        });
    }

    void BindSwitches()
    {
        var settings = SettingManager.Instance;
        Bind("Music/Switch", !settings.MusicClose, on => settings.MusicClose = !on);
        Bind("Sound/Switch", !settings.SoundClose, on => settings.SoundClose = !on);
        if (!HapticsManager.IsHapticsSupported())
            LeaveOut("Root/Rows/Shake");
        Bind("Shake/Switch", !settings.ShakeClose, on =>
        {
            settings.ShakeClose = !on;
            ShakeManager.Instance.ShakeMedium();
        });

        void Bind(string path, bool isOn, Action<bool> change)
        {
            GetItem<Toggle>("Root/Rows/" + path).SetSilently(isOn);
            BindValueChange("Root/Rows/" + path, on =>
            {
                AudioManager.Instance.PlaySound(UISoundConst.Click);
                change(on);
            });
        }
    }

    /// <summary>The window has no hole where a row would be.</summary>
    void LeaveOut(string row)
    {
        GetItem(row)!.ActiveSelf = false;
        GetItem("Root")!.Rect!.Height -= GetItem(row)!.Rect!.Height + GetItem<ColumnLayout>("Root/Rows").Gap.Y;
    }

    void BindWays()
    {
        Lead("Root/PlayerGroup/HeadGroup", UINameConst.UIPopupSetHead);
        Lead("Root/Rows/Ways/LanguageButton", UINameConst.UIPopupLanguage);
        Lead("Root/Rows/Ways/ChatButton", UINameConst.UIContactUs);
        var isBound = AccountManager.Instance.HasBindFacebook();
        Lead("Root/Rows/SaveButton", UINameConst.UISaveProgress).ActiveSelf &= !isBound;
        GetItem("Root/Rows/Bound")!.ActiveSelf = isBound;
        GetItem<LocalizeText>("Root/Rows/Bound/Text").SetTerm("UI_setting_bound", Saved.Common.FacebookName);
        BindEvent("Root/Rows/Bound/LeaveButton", action: _ => FaceBookSubSystem.Instance.Leave());
        BindEvent("Root/Rows/Bound/UntieButton", action: _ => FaceBookSubSystem.Instance.Logout());
        var delete = BindEvent("Root/DeleteArchive", action: _ => UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupDeleteArchive1))!;
        delete.ActiveSelf = UIManager.HasWindow(UINameConst.UIPopupDeleteArchive1);
    }

    /// <summary>Lets a button lead to another window, in whose place this one goes.</summary>
    SceneObject Lead(string path, string window)
    {
        var button = BindEvent(path, action: _ => AnimCloseWindow(() => UIManager.Instance.OpenHomeWindow(window)))!;
        button.ActiveSelf = UIManager.HasWindow(window);
        return button;
    }
}
