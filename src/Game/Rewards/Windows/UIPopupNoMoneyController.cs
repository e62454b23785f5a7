/*
 * Opens a window for one resource id and fits its picture, figure, texts and film button to that
 * id. PrivateAwake binds the two ways out, and OnOpenWindow then reads the id that ShowUI passed
 * along. One way leads to the board and clears the windows lying over it, the other to the coin
 * offer. ExplainKeys reuses the window for keys by writing other texts over those of the shortage.
 */
using static Gameplay.UserData.ResourceId;

/// <summary>Tells that something cannot be paid yet, and leads to the board, where it is earned.</summary>
public class UIPopupNoMoneyController : UIWindowController, ISampled
{
    const string Group = "Root/WindowsGroup/";

    /// <summary>Windows that would lie over the board.</summary>
    static readonly string[] covering = [UINameConst.UIDailyRV, UINameConst.UIStore, UINameConst.UIPopupTask];

    public static void ShowUI(int costId) => UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupNoMoney, costId);

    /// <summary>Says what keys are for and where they come from, also to who has many.</summary>
    public static void ExplainKeys()
    {
        ShowUI((int)RareDecoCoin);
        // The texts can only be replaced on a window that is open, so this follows ShowUI. If it
        // did not open, there is nothing to explain on.
        if (UIManager.Instance.GetOpenedWindowByPath<UIPopupNoMoneyController>(UINameConst.UIPopupNoMoney) is not { } window)
            return;
        window.GetItem<LocalizeText>(Group + "TextTitle").SetTerm($"UI_boost_name_{(int)RareDecoCoin}");
        window.GetItem<LocalizeText>(Group + "DecorationText").SetText(static () =>
            $"{LocalizationManager.Instance.GetLocalizedString($"UI_boost_desc_{(int)RareDecoCoin}")}\n{LocalizationManager.Instance.GetLocalizedString("ui_tip_crystal_notenough_desc")}");
    }

    protected override void PrivateAwake()
    {
        // Both ways run as the callback of the closing, so this window goes before the next step
        // begins.
        BindEvent(Group + "Ways/ButtonStart", action: _ => AnimCloseWindow(GoToBoard));
        BindEvent(Group + "Ways/ButtonRv", action: _ => AnimCloseWindow(static () => UIPopupBuyCoinController.TryShow("lack_coin", "")));
        GetItem<LocalizeText>(Group + "Ways/ButtonRv/Text").SetText(FilmButton.PayOf(ADConstDefine.RV_GET_COIN));
    }

    protected override void OnOpenWindow(params object?[] objs)
    {
        if (objs is not [int costId, ..])
            return;
        GetItem<Image>(Group + "MiddleGroup/CurrencyIcon").Sprite = UserData.GetResourceIcon(costId, UserData.ResourceSubType.Big);
        var cost = (UserData.ResourceId)costId;
        // Whoever still learns how coins are earned is offered no other way.
        GetItem(Group + "Ways/ButtonRv")!.ActiveSelf = cost == Coin && UnlockManager.IsOpen(UnlockManager.MergeUnlockType.GameStore) && AdSubSystem.Instance.CanPlayRV(ADConstDefine.RV_GET_COIN);
        // The name must match a child of Role, as that child alone stays active. Ids without a
        // case get the Coin figure, Mermaid among them, though it has texts of its own below.
        var figure = cost switch { RareDecoCoin => "Gem", Seal => "Seal", Dolphin => "Dolphin", _ => "Coin" };
        foreach (var one in GetItem(Group + "MiddleGroup/Role")!.Children)
            one.ActiveSelf = one.Name == figure;
        // The name goes into both term keys: RareDecoCoin gives "crystal" and so
        // ui_tip_crystal_notenough_title. Coin and unlisted ids give "", and the window keeps the
        // texts it has.
        var name = cost switch { RareDecoCoin => "crystal", Seal => "seal_card", Dolphin => "dolphin_card", Mermaid => "pearl", _ => "" };
        if (name == "")
            return;
        GetItem<LocalizeText>(Group + "TextTitle").SetTerm($"ui_tip_{name}_notenough_title");
        GetItem<LocalizeText>(Group + "DecorationText").SetTerm($"ui_tip_{name}_notenough_desc");
    }

    static void GoToBoard()
    {
        if (SceneFsm.mInstance.GetCurrSceneType() != StatusType.Game)
            SceneFsm.mInstance.TransitionGame();
        // Runs on the board as well, where no transition is needed but a shop or sale may still
        // cover it. Paths without an open window are skipped.
        foreach (var path in covering.Concat(PlaceSales.Instance.All.Select(static sale => sale.Build)))
            if (UIManager.Instance.GetOpenedWindowByPath(path) != null)
                UIManager.Instance.CloseWindow(path, destroy: true);
    }

    public static void OpenSample() => ShowUI(102);
}
