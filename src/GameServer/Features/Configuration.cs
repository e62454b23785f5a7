using System.Text.Json.Nodes;
using Quelmar.ConfigHub.Ad;

namespace Willowmend.GameServer;

/// <summary>A document for the players of one group, as the operator writes it.</summary>
/// <param name="Version">Clients refuse documents below the version that they are built for.</param>
sealed record SegmentFile(uint Group, uint Version, JsonObject Document);

/// <summary>Settings that clients fetch by name while they run.</summary>
sealed class Configuration(LiveFolders live)
{
    /// <summary>The only tables that clients ask for.</summary>
    static readonly AdConfigManager ads = new();

    readonly LiveFolder<string> named = live.Open("configuration", LiveJson.Object);
    readonly LiveFolder<SegmentFile> segments = live.Open("segments", LiveJson.Read<SegmentFile>, Doubt);

    public SGetConfig Get(Caller caller, CGetConfig request) => new() { Config = new ClientConfig { Json = Find(request.Route) } };

    public SGetSegmentationConfig GetSegments(Caller caller, CGetSegmentationConfig request)
    {
        var answer = new SGetSegmentationConfig();
        foreach (var key in request.ConfigKey.Distinct())
        {
            if (!segments.Files.TryGetValue(key, out var segment))
                continue;
            if (request.ConfigGroupId.TryGetValue(key, out var wanted) && wanted != segment.Group)
                continue;
            answer.ConfigData.Add(key, segment.Document.ToJsonString());
            answer.GroupIdData.Add(key, segment.Group);
            answer.VersionCode.Add(key, new ConfigVersionCode { AndroidVersion = segment.Version, IosVersion = segment.Version });
        }
        return answer;
    }

    /// <summary>Clients pass over what they cannot use, and only their own logs say so.</summary>
    static string? Doubt(SegmentFile segment) =>
        segment.Version >= ads.VersionMinAndroid && ads.CheckTable(new(segment.Document.ToJsonString())) ? null
            : $"Clients pass over it. They ask for \"{ads.Guid}\", with a version of {ads.VersionMinAndroid} or more and the tables {string.Join(", ", ads.SubModules)}.";

    // Some names end in the version of the client's content. A file whose name ends in "_" serves all versions.
    string Find(string name)
    {
        if (named.Files.TryGetValue(name, out var exact))
            return exact;
        var family = named.Files.Keys.FirstOrDefault(key => key.EndsWith('_') && name.StartsWith(key, StringComparison.Ordinal));
        return family is null ? "" : named.Files[family];
    }
}
