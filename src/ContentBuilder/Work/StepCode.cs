using System.Reflection;
using System.Security.Cryptography;
using System.Text;

namespace Willowmend.ContentBuilder;

/// <summary>
/// The builder carries its own source code, so that a step's results are made anew when the step, and only the step,
/// was changed: its folder counts, and how the engine stores the classes that its code names.
/// </summary>
static class StepCode
{
    static readonly Assembly assembly = typeof(StepCode).Assembly;
    static readonly string root = typeof(StepCode).Namespace!;

    internal static string HashOf(Step step)
    {
        var space = step.GetType().Namespace!;
        if (step.GetType().Assembly != assembly || !space.StartsWith(root + ".", StringComparison.Ordinal))
            return "";
        var folder = space[(root.Length + 1)..].Replace('.', '/') + "/";
        var code = string.Concat(Read($"code/{folder}"));
        var kinds = Read("code/Engine/", name => code.Contains(name[..^"Kind".Length], StringComparison.Ordinal));
        return Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(code + string.Concat(kinds))));
    }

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
