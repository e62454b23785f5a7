using System.Text.Json.Serialization;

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

    /// <summary>Who pays, and gets the goods.</summary>
    public ulong PlayerId;

    /// <summary>It was paid, and then cut short before its end.</summary>
    public bool pending;

    /// <summary>The order as the server opened it; null after another start.</summary>
    [JsonIgnore] public Payment? Order;
}
