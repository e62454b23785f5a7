using System.Runtime.InteropServices;

namespace Willowmend.Engine;

/// <summary>How the device reaches other machines. A server on this machine counts as a local network.</summary>
public enum NetworkState { None, Mobile, Local }

/// <summary>What the game may know about the machine and the build. Read once at start; only the network changes.</summary>
public sealed record DeviceFacts
{
    static readonly Version release = typeof(DeviceFacts).Assembly.GetName().Version!;

    public string ProductName { get; init; } = "Willowmend";
    public string Version { get; init; } = release.ToString(3);

    /// <summary>Rises with the version: 10203 for 1.2.3.</summary>
    public int VersionCode { get; init; } = release.Major * 10_000 + release.Minor * 100 + release.Build;

    public string SystemName { get; init; } = RuntimeInformation.OSDescription;

    /// <summary>The English name of the system's language, such as "German".</summary>
    public string Language { get; init; } = "English";

    public string Model { get; init; } = $"{(OperatingSystem.IsWindows() ? "Windows" : OperatingSystem.IsMacOS() ? "Mac" : "Linux")} {RuntimeInformation.ProcessArchitecture}";
    public string Processor { get; init; } = $"{Environment.ProcessorCount} x {RuntimeInformation.ProcessArchitecture}";
    public int MemoryMegabytes { get; init; } = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);
    public int ScreenWidth { get; init; } = 768;
    public int ScreenHeight { get; init; } = 1366;
    public float DotsPerInch { get; init; } = 96;

    /// <summary>Made once at random and kept in the preferences.</summary>
    public string Id { get; init; } = "";

    /// <summary>True while the program runs from its source, with tools for testers.</summary>
    public bool IsDebugBuild { get; init; }

    public NetworkState Network { get; set; } = NetworkState.Local;
}
