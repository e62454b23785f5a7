/// <summary>The village's button to a life without advertisements. Whoever has never seen one does not need it.</summary>
public class Aux_RemoveAds : Aux_ItemBase
{
    static StorageHome Home => StorageManager.Instance.GetStorage<StorageHome>();

    public override bool IsOpen => !Home.ShopData.GotNoAds && Home.AdData.InterstitalPlayRecords.Values.Any(static place => place.LastPlayTime > 0);

    protected override void Created()
    {
        base.Created();
        LookAfter(ItemPaid.Name);
    }

    protected override void OnButtonClick() => Open(UINameConst.UISKIPADS);
}
