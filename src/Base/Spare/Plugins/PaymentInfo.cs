namespace Prexel.PluginStructs;

/// <summary>A payment as the store of a device tells of it.</summary>
public class PaymentInfo
{
    public string productId = "", payload = "", desc = "", paymentId = "";
    public int count, productType;
    public string purchaseReceipt = "", purchaseSignature = "", purchaseInfo = "";
}

/// <summary>A payment for those who count them.</summary>
public class DataStatPurchase : PaymentInfo
{
    public string userId = "";
    public int revenue;

    /// <summary>Takes over all that the payment says; who paid how much stays.</summary>
    public DataStatPurchase CopyPaymentInfo(PaymentInfo pi)
    {
        (productId, payload, desc, paymentId, count, productType) = (pi.productId, pi.payload, pi.desc, pi.paymentId, pi.count, pi.productType);
        (purchaseReceipt, purchaseSignature, purchaseInfo) = (pi.purchaseReceipt, pi.purchaseSignature, pi.purchaseInfo);
        return this;
    }
}
