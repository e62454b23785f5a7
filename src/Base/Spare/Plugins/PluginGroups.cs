using Prexel.PluginStructs;

namespace Prexel;

/// <summary>Several plug-ins of one kind, called as one, in the order in which they were added.</summary>
public abstract class GroupServiceProvider<T> where T : IServiceProvider
{
    protected readonly List<T> m_AllService = [];

    public void AddService(T? provider)
    {
        if (provider != null && !m_AllService.Contains(provider))
            m_AllService.Add(provider);
    }

    /// <summary>Ends all of them, the last one first.</summary>
    public void DisposePlugin(string pluginId)
    {
        for (var i = m_AllService.Count - 1; i >= 0; i--)
            m_AllService[i].DisposePlugin(pluginId);
        m_AllService.Clear();
    }

    public override string ToString() => "{\n" + string.Concat(m_AllService.Select((service, place) =>
        $"\tpluginId:{service.m_PluginDefine.m_PluginParam}, pluginType:{service.m_PluginDefine.m_PluginName}, pluginPosition:{place}, version:{service.m_PluginDefine.m_PluginVersion}\n")) + "}\n";
}

/// <summary>Plays with the first that has something to show.</summary>
public sealed class GroupAdsProvider : GroupServiceProvider<IAdsProvider>
{
    public bool PlayAds(AdsUnitDefine param) => m_AllService.Exists(service => service.PlayAds(param, ""));
    public bool IsAdsReady(AdsUnitDefine adsUnit) => m_AllService.Exists(service => service.IsAdsReady(adsUnit.m_Type));
    public void PreloadAds(PreloadAdsParam preParams) => m_AllService.ForEach(service => service.HandleLoad(preParams.m_Type));
}

/// <summary>Tells all of them of an event.</summary>
public sealed class GroupDataStatProvider : GroupServiceProvider<IDataStatProvider>
{
    public void TrackEvent(string eventId, long secondsInUTC, string infomation) => m_AllService.ForEach(service => service.TrackEvent(eventId, secondsInUTC, infomation));
    public void TrackLogin(DataStatLogin login, long secondsInUTC) => TrackEvent(Constants.kEventTypeLogin, secondsInUTC, Json.Write(login));
    public void TrackPurchase(DataStatPurchase purchase, long secondsInUTC) => TrackEvent("inAppPurchase", secondsInUTC, Json.Write(purchase));
    public void TrackLaunch(long secondsInUTC) => TrackEvent(Constants.kEventTypeLaunch, secondsInUTC, "");
    public string GetTrackeeID() => m_AllService.Select(service => service.GetTrackeeID()).FirstOrDefault(id => id != "") ?? "";
}

/// <summary>A plug-in that takes logs and reports of errors.</summary>
public abstract class ILogProvider : IServiceProvider
{
    public abstract void SendLog(string logFilePath);
    public abstract void SendErrorReport(PARAMErrorReport report);
}

/// <summary>Sends to all of them.</summary>
public sealed class GroupLogProvider : GroupServiceProvider<ILogProvider>
{
    public void SendLog(string logFilePath) => m_AllService.ForEach(service => service.SendLog(logFilePath));
    public void SendErrorReport(PARAMErrorReport report) => m_AllService.ForEach(service => service.SendErrorReport(report));
}
