/// <summary>One film, one present: what the film's place of the tables pays.</summary>
public abstract class FilmPresentWindow : UIWindowController
{
    /// <summary>One of <see cref="ADConstDefine"/>.</summary>
    protected abstract string Place { get; }

    protected override void PrivateAwake()
    {
        if (AdConfigHandle.Instance.GetBonus(Place, isUpdateIndex: false) is [var present, ..])
            GetItem("Root/RewardGroup")!.ShowWares([present.id], [present.count]);
        this.PayWithFilms(GetItem("Root/ButtonRv")!, Place);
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
