/// <summary>The village's button to a life without advertisements. Whoever has never seen one does not need it.</summary>
public class Aux_RemoveAds : Aux_ItemBase
{
    public override bool IsOpen => !Saved.Home.ShopData.GotNoAds && Saved.Home.AdData.InterstitalPlayRecords.Values.Any(static place => place.LastPlayTime > 0);

    protected override void Created()
    {
        base.Created();
        LookAfter(ItemPaid.Name);
    }

    protected override void OnButtonClick() => Open(UINameConst.UISKIPADS);
}
