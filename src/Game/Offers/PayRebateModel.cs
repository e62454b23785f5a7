/// <summary>Gives some of a first purchase back. There is nothing to give yet.</summary>
public class PayRebateModel : ActivityEntityBase<PayRebateModel>
{
    public bool IsCanClaim() => false;
}
