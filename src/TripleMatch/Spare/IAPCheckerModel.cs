namespace IAPChecker;

/// <summary>What was paid for and is still to come, by the names of the products.</summary>
public class Model : Manager<Model>
{
    readonly List<string> _unfinishedOrders = [];

    public string? UnfinishedOrderId => _unfinishedOrders.FirstOrDefault();
    public bool HasUnfinishedOrder => _unfinishedOrders.Count > 0;

    public void AddUnfinishedOrder(string productId) => _unfinishedOrders.Add(productId);
    public void RemoveUnfinishedOrder(string productId) => _unfinishedOrders.Remove(productId);
    public void Release() => _unfinishedOrders.Clear();

    /// <summary>An order has ended, one way or the other.</summary>
    public void OnPurchased(bool success, string productId, string failureReason)
    {
        if (success)
            Log.Info($"IAPChecker: Finished order {productId} success.");
        else
            Log.Info($"IAPChecker: Finished order {productId} failure, Reason {failureReason}.");
        if (success)
            TMatch.CommonEvent<string>.DispatchEvent("UnfulfilledPaymentHandleSuccess", productId);
        RemoveUnfinishedOrder(productId);
    }
}
