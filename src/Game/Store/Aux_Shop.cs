/// <summary>The village's button to the shop. Its dot means that something there costs nothing.</summary>
public class Aux_Shop : Aux_ItemBase
{
    public override bool IsOpen => UIManager.HasWindow(UINameConst.UIStore);

    protected override int News => StoreModel.Instance.IsCanBuyFreeStoreItem(out _) ? 1 : 0;

    protected override void OnButtonClick()
    {
        AudioManager.Instance.PlaySound(UISoundConst.Click);
        UIStoreController.OpenUI();
    }
}
