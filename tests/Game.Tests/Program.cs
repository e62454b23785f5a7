using Willowmend.Game.Tests.Sdk;
using Willowmend.Game.Tests.Sdk.Assets;

namespace Willowmend.Game.Tests;

/// <summary>What tests run in a process of its own, to kill it.</summary>
static class Program
{
    static void Main(string[] args)
    {
        if (args[0] == nameof(KillTests.Save))
            KillTests.Save(args[1]);
        else
            DownloadTests.FetchAndHang(args[1]);
    }
}
