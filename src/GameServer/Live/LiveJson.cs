using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Willowmend.GameServer;

/// <summary>How the operator's files are read: comments are fine, unknown, missing and repeated members are mistakes.</summary>
static class LiveJson
{
    static readonly JsonSerializerOptions options = new(JsonSerializerDefaults.Web)
    {
        AllowTrailingCommas = true,
        AllowDuplicateProperties = false,
        ReadCommentHandling = JsonCommentHandling.Skip,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
    };

    public static T Read<T>(string text)
    {
        try
        {
            return JsonSerializer.Deserialize<T>(text, options) ?? throw new FormatException("The file holds nothing.");
        }
        catch (JsonException error)
        {
            // What follows the sentence counts lines from 0.
            var sentence = error.Message.Split(" Path: ")[0];
            throw new FormatException($"Line {error.LineNumber + 1}, {error.Path}: {sentence}", error);
        }
    }

    /// <summary>A JSON object as compact text, for the client to read.</summary>
    public static string Object(string text) => Read<JsonObject>(text).ToJsonString();
}
