/// <summary>As <see cref="PayRebateModel"/>, for new players, without word from the server.</summary>
public class PayRebateLocalModel : ActivityEntityBase<PayRebateLocalModel>
{
    public bool IsCanClaim() => false;
}
