namespace Prexel.PluginStructs;

/// <summary>An ad that was loaded, or that shall be played. Two of them are equal only if they are the same.</summary>
public sealed class AdsUnitDefine
{
    public string m_PluginParam = "";
    public string m_PluginName = "";
    public string m_Placement = "";
    public AD_Type m_Type;

    /// <summary>What the ad pays at least: the dearest one is played first, then the one with the greatest weight.</summary>
    public float m_EcpmFloor;
    public int m_Weight;

    /// <summary>Whether the player has earned the reward.</summary>
    public bool m_Need_Reward;

    /// <summary>A wall of offers calls these before and after it shows, and comes within this time or not at all.</summary>
    public Action<bool>? show_pre_callback, show_post_callback;
    public int m_wait_request_millisecond;
}
