/// <summary>Shop, mail, daily gifts and settings.</summary>
public class MainAux_TopController : MainAuxController
{
    protected override IEnumerable<(string, string)> Buttons =>
    [
        ("RightGroup/ButtonShop", UINameConst.UIStore),
        ("RightGroup/TopGroup/ButtonMail", UINameConst.UIPopupMailList),
        ("RightGroup/TopGroup/ButtonDailyBouns", UINameConst.UIDailyBouns),
        ("RightGroup/TopGroup/ButtonSet", UINameConst.UIPopupSet),
    ];
}
