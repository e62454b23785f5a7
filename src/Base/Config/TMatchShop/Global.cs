/*
 * Shares its class name and its NameLength field with the Global of Quelmar.Config.TMatch, so code
 * that uses both namespaces has to qualify the name. Its fields carry no attributes that limit
 * their values.
 */
namespace Quelmar.Config.TMatchShop;

/// <summary>Settings of the mode's shop. Nothing reads them yet.</summary>
[Table("configs/tmatchshop/global", Document = "Configs/TMatch/match_shop")]
public class Global : TableBase
{
    public int MaxUserEnergy;
    public int EnergyGemPrice;
    public int EnergyRefillTime;
    public int EnergyRefillAmount;
    public int FacebookLoginUnlockLevel;
    public int FBFriendEnergyDailyClaimLimitation;
    public int InviteRewardDiamond;
    public int InviteRewardLevel;
    public int SeverActivityDataFetchCD;
    public int diamondToGold;
    public int NameLength;
    public int nameChangeCd;
    public int battlePassTip;
}
