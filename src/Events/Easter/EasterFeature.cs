using static AutoPopUI;
using static StoreModel;

/// <summary>The table with painted eggs, and what is sold beside it.</summary>
public sealed class EasterFeature : Feature
{
    const string Tile = "Prefabs/Merge/MergeEaster";

    static EasterModel Table => EasterModel.Instance;

    public override IEnumerable<HomeButton> Buttons => [HomeButton.Of<Aux_Easter>("Easter", "Icon_Easter", "UI_home_eggs"), HomeButton.Of<Aux_EasterPack>("EasterPack", "Icon_Rooster", "UI_home_rooster")];
    public override IEnumerable<Action> Loads => [Register];

    public override IEnumerable<AutoPopUI> PopUps =>
    [
        Of(UINameConst.UIEasterEnd) with { BackHome = 54, FirstHome = 34, Staying = 40, IsOwed = true, TellsOfEnd = true },
        Of(UINameConst.UIEasterMain, UINameConst.UIEasterStart) with { BackHome = 130, FirstHome = 90, IsNew = static () => Table.IsOpened() && !Table.IsPreheating() && !Table.IsShowStart() },
        Of(UINameConst.UIEasterPack) with { BackHome = 240, IsOffer = true },
        Of(UINameConst.UIEasterShop, UINameConst.UIPopupReward) with { BackHome = 270, IsOffer = true },
    ];

    static void Register()
    {
        ActivityManager.Instance.Register(Table);
        ActivityManager.Instance.Register(EasterGiftModel.Instance);
        TableEntries.Instance.Add(Tile, static () => Table.IsOnTable);
        BoardThings.Instance.Add(MergeItemType.easter, new(Tile, static () => Table.IsOnTable && !Table.IsMax(), Table.Collect, Table.IsCanClearEaster)
        {
            TakenBack = static () => Table.TakenBack,
            IsWanted = static () => Table.IsOpened() && !Table.IsMax(),
            Lines = EasterModel.easterLines,
            HasStar = true,
            ShowsTap = false,
        });
        StoreModel.Instance.AddDelivery(eProductType.EasterPack, InSpring(EasterPackModel.Instance.PurchaseSuccess), "easter", GameEventType.GameEventEasterPackageSuccess);
        StoreModel.Instance.AddDelivery(eProductType.EasterGift, InSpring(EasterGiftModel.Instance.PurchaseSuccess));
        StoreModel.Instance.ShowInStore(ObjectPoolName.ShopItemEaster, ShowArea.none, 50, static () => [EasterPackModel.Instance]);
    }

    /// <summary>Gives what was bought, or gems for it if it is paid too late.</summary>
    static Func<TableShop, bool> InSpring(Func<TableShop, bool> give) => row => Table.IsTooLate ? StoreModel.Instance.GiveWorth(row) : give(row);
}
