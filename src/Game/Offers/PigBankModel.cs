/// <summary>Gems that gather in a piggy bank until the player buys it. None gather yet.</summary>
public class PigBankModel : ActivityEntityBase<PigBankModel>
{
    public bool IsCanBuy() => false;
    public bool IsFull() => false;
}
