using Google.Protobuf.Reflection;

/// <summary>Gets to know on other threads, while the window opens, what would stop the start when it is first used.</summary>
public static class HeadStart
{
    /// <summary>Ends as soon as the game's components are known, without which nothing can be made.</summary>
    public static Task Begin()
    {
        var known = Task.Run(Features.RegisterComponents);
        known.ContinueWith(_ => ComponentKind.MeetFields(), TaskScheduler.Default).WrapErrors();
        Task.Run(ReadFiles).WrapErrors();
        Task.Run(MeetMessages).WrapErrors();
        Task.Run(StorageSubSystem.Meet).WrapErrors();
        TableManager.Prepare().WrapErrors();
        return known;
    }

    /// <summary>Reads and writes one of each kind of file that the start needs.</summary>
    static void ReadFiles()
    {
        Json.Read<Secrets>("{}");
        Json.Read<ConfigurationController>("{}");
        Json.Read<AssetConfigController>("{}");
        Json.Write(Json.Read<VersionInfo>("""{"ResGroups":{"":{"AssetBundles":{"":{}}}}}"""));
        Json.Read<List<LocaleItemConfig>>("[{}]");
        Json.Read<DynamicMap>("""{"_chunks":[{"_blocks":[{}]}]}""");
        Json.Read<RT_PathMap>("""{"_pathInfos":[{"_segmentLists":[{"_points":[{}]}]}]}""");
    }

    static IReadOnlyList<FileDescriptor> MeetMessages() => [BiReflection.Descriptor, TamberlinBiReflection.Descriptor];
}
