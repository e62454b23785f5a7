using Google.Protobuf;
using IapStep = ZorvanSDK.Network.API.Protocol.BiEventCommon.Types.IapStep;

namespace ZorvanSDK;

/// <summary>
/// The orders that the server opened and has not closed yet, one for each product and player. They are kept on the device, and
/// those of a player rest while another one plays there.
/// </summary>
public sealed partial class IAPManager
{
    const string UNFULFILLED_PAYMENTS_KEY = "unfulfilled_payments";

    readonly List<UnfulfilledPayment> unfulfilledPayments = [];

    static ulong Player => Saved.Common.PlayerId;

    /// <summary>What the player left with the purchase of a product; empty without one.</summary>
    public string GetUserData(string productId) => FindPayment(productId)?.UserData ?? "";

    /// <summary>The player's first purchase that was paid and then cut short, or null.</summary>
    public UnfulfilledPayment? CheckPendingPurchase() => unfulfilledPayments.Find(static payment => payment.pending && payment.PlayerId == Player);

    /// <summary>Takes the server's word for which order a purchase belongs to.</summary>
    public void SetUnfulfilledPaymentId(string productId, string paymentId)
    {
        if (productId == "" || paymentId == "")
            Log.Error($"IAPManager: SetUnfulfilledPaymentId error productId : {productId} paymentId: {paymentId}");
        else if (FindPayment(productId) is { } payment && payment.PaymentId != paymentId)
        {
            payment.PaymentId = paymentId;
            SaveUnfulfilledPayments();
        }
    }

    /// <summary>Forgets the payments of the player who plays, and notes those of others anew.</summary>
    public void ForgetPlayer()
    {
        unfulfilledPayments.RemoveAll(static payment => payment.PlayerId == Player);
        SaveUnfulfilledPayments();
        Store.CloseAccount();
    }

    UnfulfilledPayment? FindPayment(string productId) => unfulfilledPayments.Find(payment => payment.ProductId == productId && payment.PlayerId == Player);

    void SaveUnfulfilledPayments() =>
        Utils.SaveToLocal(UNFULFILLED_PAYMENTS_KEY, Json.Write(unfulfilledPayments.ToDictionary(static payment => $"{payment.ProductId} {payment.PlayerId}")));

    /// <summary>Reads them, again if the store has to be opened more than once.</summary>
    void LoadUnfulfilledPayments()
    {
        unfulfilledPayments.Clear();
        try
        {
            if (Utils.ReadFromLocal(UNFULFILLED_PAYMENTS_KEY, "") is { Length: > 0 } saved)
                foreach (var payment in Json.Read<OrderedDictionary<string, UnfulfilledPayment>>(saved).Values)
                {
                    // Whatever was paid and is still here was cut short, however far it had come.
                    payment.pending |= payment.TransactionId != "";
                    // Older ones name no player; it is most likely the one whose save is here.
                    payment.PlayerId = payment.PlayerId == 0 ? Player : payment.PlayerId;
                    unfulfilledPayments.Add(payment);
                }
        }
        catch (Exception error)
        {
            Log.Error($"IAPManager: the open payments cannot be read; the store and the server still know of them. {error}");
        }
    }

    async Task<bool> PreparePayment(StoreProduct product, string userData)
    {
        var (answer, error, text) = await Ask<CPreparePayment, SPreparePayment>(new() { ProductId = product.Id });
        if (error != null || answer?.Payment is not { } order)
        {
            Log.Error($"IAPManager: prepare purchase failed with errno = {error} errmsg = {text}");
            Tell(IapStep.Prepare, product.Id, data: text);
            return false;
        }
        Log.Info($"prepare purchase with productId = {product.Id} paymentId = {order.PaymentId}");
        if (FindPayment(product.Id) is { } old)
            unfulfilledPayments.Remove(old);
        unfulfilledPayments.Add(new() { PaymentId = order.PaymentId, ProductId = product.Id, UserData = userData, PlayerId = Player, Order = order });
        SaveUnfulfilledPayments();
        Tell(IapStep.Prepare, product.Id, order.PaymentId, data: "success");
        return true;
    }

    /// <summary>Has the server close the order, and forgets the purchase.</summary>
    async Task<bool> FulfillPayment(UnfulfilledPayment payment)
    {
        // A purchase that the store knew alone may still have an order; if it has none, there is nothing to close.
        if (payment.PaymentId == "" && !await RefreshPaymentIds())
            return Keep(payment);
        if (payment.PaymentId != "")
        {
            var (_, error, text) = await Ask<CFulfillPayment, SFulfillPayment>(new() { PaymentId = payment.PaymentId });
            Tell(IapStep.Fulfill, payment.ProductId, payment.PaymentId, payment.TransactionId, error == null ? "success" : text);
            if (error != null)
                Log.Error($"IAPManager: fulfill purchase productId {payment.ProductId} failed with errno = {error} errmsg = {text}");
            if (error is not (null or ErrorCode.PaymentNotExistsError))
                return Keep(payment);
        }
        Log.Info($"IAPManager: fulfill purchase success productId = {payment.ProductId} paymentId = {payment.PaymentId}");
        unfulfilledPayments.Remove(payment);
        SaveUnfulfilledPayments();
        PaidPurchases.Remove(payment.TransactionId);
        return true;
    }

    /// <summary>Learns from the server which orders are open; false if it does not answer.</summary>
    async Task<bool> RefreshPaymentIds()
    {
        var (answer, error, text) = await Ask<CListUnfulfilledPayments, SListUnfulfilledPayments>(new());
        if (error != null)
            Log.Info($"CListUnfulfilledPayments error : {error} {text}");
        foreach (var order in answer?.Payments ?? [])
            SetUnfulfilledPaymentId(order.ProductId, order.PaymentId);
        return error == null;
    }

    /// <summary>Leaves a purchase to be taken up later.</summary>
    bool Keep(UnfulfilledPayment payment)
    {
        payment.pending = true;
        SaveUnfulfilledPayments();
        return false;
    }

    static Task<(TAnswer? Answer, ErrorCode? Error, string Text)> Ask<TRequest, TAnswer>(TRequest request)
        where TRequest : IMessage where TAnswer : class, IMessage, new()
    {
        var end = new TaskCompletionSource<(TAnswer?, ErrorCode?, string)>();
        APIManager.Instance.Send<TRequest, TAnswer>(request, answer => end.SetResult((answer, null, "")), (error, text, _) => end.SetResult((null, error, text)));
        return end.Task;
    }
}
