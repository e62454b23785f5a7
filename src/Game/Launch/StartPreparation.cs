using Google.Protobuf.Reflection;

/// <summary>Prepares on other threads, while the window opens, what would hold up the start when it is first used.</summary>
public static class StartPreparation
{
    /// <summary>Ends as soon as the game's components are known, without which nothing can be made.</summary>
    public static Task Begin()
    {
        var known = Task.Run(Features.RegisterComponents);
        known.ContinueWith(_ => ComponentKind.PrepareFields(), TaskScheduler.Default).WrapErrors();
        Task.Run(ReadFiles).WrapErrors();
        Task.Run(PrepareMessages).WrapErrors();
        Task.Run(StorageSubSystem.Prepare).WrapErrors();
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

    static IReadOnlyList<FileDescriptor> PrepareMessages() => [BiReflection.Descriptor, TamberlinBiReflection.Descriptor];
}
