namespace Prexel.PluginStructs;

/// <summary>What a plug-in of the device reports.</summary>
public class MessageBase
{
    public int msg;
    public string pluginId = "", context = "";
    public SDKError? error;

    public void Clear() => (msg, pluginId, context, error) = (0, "", "", null);
}

public class MSGPayment : MessageBase { public PaymentInfo? paymentInfo; }
public class MSGPaymentArray : MessageBase { public PaymentInfo[] paymentInfos = []; }
public class MSGProductArray : MessageBase { public ProductInfo[] productInfos = []; }
public class MSGAdsLoaded : MessageBase { public AdsUnitDefine? adsUnit; }
public class MSGAdsWatched : MessageBase { public AdsUnitDefine? adsUnit; }
public class MSGAdsPlayFinished : MessageBase { public AdsUnitDefine? adsUnit; }

public class MSGAdsAvailabilityChanged : MessageBase
{
    public AdsUnitDefine? adsUnit;
    public bool newAvailability;
}

public class MSGNetworkStatusChanged : MessageBase { public int newStatus; }
