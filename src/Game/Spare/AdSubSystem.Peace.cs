namespace Quelmar.ConfigHub.Ad;

/// <summary>This part tells how long the player has peace from ads that he did not ask for.</summary>
public partial class AdSubSystem
{
    /// <summary>In seconds.</summary>
    public int GetNoAdsLeftTime() => IsInNoAdsTime() ? (int)((Storage.NoADEndTime - Time.DeviceMilliseconds) / 1000) : 0;

    /// <summary>"02:05" up to an hour, and then "01h01m".</summary>
    public string GetNoAdsLeftTimeString()
    {
        var left = GetNoAdsLeftTime();
        return left > 3600 ? $"{left / 3600:00}{TimeUtils.Unit("h")}{left / 60 % 60:00}{TimeUtils.Unit("m")}" : $"{left / 60:00}:{left % 60:00}";
    }

    /// <summary>Gives so many seconds of peace, for testers alone.</summary>
    public void DebugSetNoAddTime(int sec)
    {
        if (ConfigurationController.Instance.version == VersionStatus.DEBUG)
            Storage.NoADEndTime = Time.DeviceMilliseconds + sec * 1000L;
    }
}
