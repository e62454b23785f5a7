using System.Text.Json;
using System.Text.Json.Serialization;

namespace Willowmend.ContentBuilder.Files;

/// <summary>
/// Takes the files below content/settings as they are: "settings/ConfigurationController.json" becomes the text
/// "Settings/ConfigurationController". Each is named after the class that reads it and may set only fields of that class.
/// </summary>
public sealed class SettingsStep : Step
{
    static readonly JsonSerializerOptions strict = new() { IncludeFields = true, UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow };

    public override IEnumerable<Job> Plan(Sources sources)
    {
        foreach (var file in sources.Find("settings", ".json"))
            yield return new(file.Path, [file], output => Build(file, output)) { Settings = GameCode.Version };
    }

    static void Build(SourceFile file, JobOutput output)
    {
        if (typeof(ConfigurationController).Assembly.GetType(file.Name) is { } type)
            Check(file, type, output);
        else
            output.Error(file, 1, $"The game has no class \"{file.Name}\" that could read these settings.");
        output.Add("Settings/" + file.PathBelow("settings"), new TextFile(file.ReadBytes()));
    }

    static void Check(SourceFile file, Type type, JobOutput output)
    {
        try { JsonSerializer.Deserialize(file.ReadText(), type, strict); }
        catch (JsonException error)
        {
            var name = error.Path?.Split('.')[^1] ?? "";
            var fields = type.GetFields().Select(field => field.Name).ToList();
            output.Error(file, (int)(error.LineNumber ?? 0) + 1, name == "" || name == "$" || fields.Contains(name)
                ? error.Message : $"There is no setting \"{name}\".{Names.Hint(name, fields)}");
        }
    }
}
