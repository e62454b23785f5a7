namespace TMatch;

/// <summary>The player's coins on the ferry. A touch leads to more.</summary>
public sealed class CoinNum : ResBar
{
    protected override int CurrentCount => ItemModel.Instance.GetNum((int)ResourceId.TMCoin);

    public static SceneObject? GetTopView => TopViewOf<CoinNum>();

    protected override bool TypeTest(ResourceId resId) => resId == ResourceId.TMCoin;
    protected override bool IsGoalOf(ItemType type) => type == ItemType.TMCoin;

    protected override void OnAddButtonClick()
    {
        AudioSysManager.Instance.PlaySound("Yx_Botton_tip");
        UIViewSystem.Instance.Open<ShopPartPopup>();
    }
}
