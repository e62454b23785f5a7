namespace Prexel.PluginStructs;

/// <summary>Which plug-in of a kind was started.</summary>
public sealed record PluginDefine(string m_PluginParam = "", string m_PluginName = "", string m_PluginVersion = "");
