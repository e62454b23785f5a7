/// <summary>Offers and events.</summary>
public class MainAux_RightController : MainAuxController
{
    protected override void Created()
    {
        Add<Aux_DailyRv>("RightGroup/ButtonDailyRv");
        Add<Aux_IceBreakPack>("LeftGroup/ButtonIcebreakingPack");
        Add<Aux_IceBreakPackLow>("LeftGroup/ButtonIcebreakingPackLow");
        Add<Aux_DailyPack>("RightGroup/ButtonMaterialPack");
        Add<Aux_GiftBagLink>("RightGroup/ButtonGiftBagLink");
        Add<Aux_PigBank>("LeftGroup/ButtonPigBox");
        Add<Aux_DailyRank>("LeftGroup/ButtonLevelRanking");
        Add<Aux_DogHope>("LeftGroup/ButtonDog");
        Add<Aux_ClimbTree>("LeftGroup/ClimbTree");
        Add<Aux_MasterCard>("RightGroup/MasterCard");
        Add<Aux_RemoveAds>("RightGroup/RemoveAds");
        Add<Aux_PayRebate>("RightGroup/PayRebate");
        Add<Aux_PayRebateLocal>("RightGroup/PayRebateLocal");
        Add<Aux_GarageCleanup>("LeftGroup/GarageCleanup");
        Add<Aux_Easter>("LeftGroup/Easter");
        Add<Aux_EasterPack>("LeftGroup/EasterPack");
        Add<Aux_BattlePass>("LeftGroup/BattlePass");
        Add<Aux_Mermaid>("LeftGroup/Mermaid");
    }
}
