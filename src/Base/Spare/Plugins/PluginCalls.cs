namespace Prexel.PluginStructs;

// What plug-ins of the device are asked with, and what they answer.

public class RETPluginArray { public PluginDefine[] allPlugins = []; }
public class RETAdsUnitArray { public AdsUnitDefine[] units = []; }

public class PARAMLogin
{
    public int[] permissions = [];
    public string context = "";
}

public class PARAMProductArray { public ProductInfo[] infos = []; }

public class PARAMPay
{
    public string productId = "", desc = "", payload = "";
    public int count;
}

public class PARAMErrorReport
{
    public string logFilePath = "", reason = "";
    public string[] stackTrace = [];
    public string gameVersion = "";
    public int urgentLevel;
    public string userId = "", userContact = "";
    public long utcTimeInSeconds;
    public string description = "";
}

public class PreloadAdsParam
{
    public string m_Placement = "";
    public AD_Type m_Type;
}

public class DataStatLogin { public string userId = ""; }
