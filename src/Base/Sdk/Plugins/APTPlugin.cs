namespace Prexel;

/// <summary>Would tell a phone's maker how fast the game runs. A computer has nobody who asks.</summary>
public sealed class APTPlugin : IServiceProvider
{
    bool init;

    public void Initialize()
    {
        if (init)
            return;
        init = true;
        Log.Info("[APTPlugin] nobody asks for frame times on this device.");
    }
}
