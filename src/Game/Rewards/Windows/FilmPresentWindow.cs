/// <summary>One film, one present: what the film's place of the tables pays.</summary>
public abstract class FilmPresentWindow : UIWindowController
{
    /// <summary>One of <see cref="ADConstDefine"/>.</summary>
    protected abstract string Place { get; }

    protected override void PrivateAwake()
    {
        if (AdConfigHandle.Instance.GetBonus(Place, isUpdateIndex: false) is [var present, ..])
            GetItem("Root/RewardGroup")!.ShowWares([present.id], [present.count]);
        UIAdRewardButton.Create(Place, UIAdRewardButton.ButtonStyle.Disable, GetItem("Root/ButtonRv")!, isWatched =>
        {
            if (isWatched && AdSubSystem.Instance.GetCurrentPlayCount(Place) == 0)
                AnimCloseWindow();
            ShowFilms();
        }, isOutReward: false);
        ShowFilms();
    }

    /// <summary>A present may take several films.</summary>
    void ShowFilms()
    {
        if (AdSubSystem.Instance.GetRvText(Place) is { Length: > 0 } films)
            GetItem<LocalizeText>("Root/ButtonRv/Text").SetText(films);
    }
}

/// <summary>Gems for who has run out of them.</summary>
public class UIBuyDiamondController : FilmPresentWindow, ISampled
{
    protected override string Place => ADConstDefine.RV_GET_DIAMOND;

    public static void OpenSample() => UIManager.Instance.OpenHomeWindow(UINameConst.UIBuyDiamond);
}

/// <summary>What the balloon would bring.</summary>
public class UIPopupDiamondRewardController : FilmPresentWindow, ISampled
{
    protected override string Place => ADConstDefine.RV_BALLOON;

    public static void ShowUI() => UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupDiamondReward);
    public static void OpenSample() => ShowUI();
}
