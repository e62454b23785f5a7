using System.Reflection;
using System.Text.RegularExpressions;

namespace Willowmend.ContentBuilder;

/// <summary>
/// The builder carries its own source code, so that a step's results are made anew when the step, and only the step,
/// was changed: its folder counts, the folders whose classes it uses, and how the engine stores the classes that it names.
/// </summary>
static partial class StepCode
{
    static readonly Assembly assembly = typeof(StepCode).Assembly;
    static readonly string root = typeof(StepCode).Namespace!;

    /// <summary>How the engine stores assets, the same from a checkout on any system.</summary>
    internal static string Storage => string.Concat(Read("code/Engine/")).Replace("\r", "");

    internal static string HashOf(Step step)
    {
        var space = step.GetType().Namespace!;
        if (step.GetType().Assembly != assembly || !space.StartsWith(root + ".", StringComparison.Ordinal))
            return "";
        var code = CodeOf(space[(root.Length + 1)..]);
        var kinds = Read("code/Engine/", name => code.Contains(name[..^"Kind".Length], StringComparison.Ordinal));
        return Digest.Of(code + string.Concat(kinds));
    }

    static string CodeOf(string ownSpace)
    {
        var code = "";
        var spaces = new List<string> { ownSpace };
        // The list grows while it is read, by what the code of each folder uses.
        for (var i = 0; i < spaces.Count; i++)
        {
            var part = string.Concat(Read($"code/{spaces[i].Replace('.', '/')}/"));
            spaces.AddRange(UsedSpace().Matches(part).Select(match => match.Groups[1].Value).Distinct().Except(spaces).ToList());
            code += part;
        }
        return code;
    }

    [GeneratedRegex(@"^using Willowmend\.ContentBuilder\.([\w.]+);", RegexOptions.Multiline)]
    private static partial Regex UsedSpace();

    /// <summary>The names and texts of the files in a folder and below it.</summary>
    static IEnumerable<string> Read(string folder, Func<string, bool>? isWanted = null)
    {
        foreach (var resource in assembly.GetManifestResourceNames().Order(StringComparer.Ordinal))
        {
            var path = resource.Replace('\\', '/');
            if (!path.StartsWith(folder, StringComparison.Ordinal) || isWanted?.Invoke(path[folder.Length..]) == false)
                continue;
            using var text = new StreamReader(assembly.GetManifestResourceStream(resource)!);
            yield return path + text.ReadToEnd();
        }
    }
}
