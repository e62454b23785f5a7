namespace Prexel;

/// <summary>Base of the plug-ins that front an outside service.</summary>
public abstract class IServiceProvider
{
    public PluginStructs.PluginDefine m_PluginDefine { get; protected set; } = new();

    public virtual void DisposePlugin(string pluginName) => m_PluginDefine = new();
}
