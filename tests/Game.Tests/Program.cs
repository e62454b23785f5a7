using Willowmend.Game.Tests.Sdk;
using Willowmend.Game.Tests.Sdk.Assets;

namespace Willowmend.Game.Tests;

/// <summary>What tests run in a process of its own, to kill it.</summary>
static class Program
{
    static void Main(string[] args)
    {
        // Under Wine this program also stands in for "dotnet", and then gets the assembly's name in front.
        if (args[^2] == nameof(KillTests.Save))
            KillTests.Save(args[^1]);
        else
            DownloadTests.FetchAndHang(args[^1]);
    }
}
