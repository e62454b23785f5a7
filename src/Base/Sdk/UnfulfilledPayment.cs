namespace ZorvanSDK;

/// <summary>A purchase that was prepared with the server and is not yet fulfilled there.</summary>
public class UnfulfilledPayment
{
    public string PaymentId = "";
    public string ProductId = "";
    public string TransactionId = "";
    public Payment.Types.PaymentStatus Status;
    public string Receipt = "";
    public string UserData = "";

    /// <summary>The store reported the purchase while none was in progress.</summary>
    public bool pending;
}
