using System.Reflection;
using System.Security.Cryptography;
using System.Text;

namespace Willowmend.ContentBuilder;

/// <summary>
/// The builder carries its own source code, so that a step's results are made anew when the step, and only the step,
/// was changed: its folder counts, and how the engine stores assets.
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
        using var all = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var name in assembly.GetManifestResourceNames().Order(StringComparer.Ordinal))
        {
            var path = name.Replace('\\', '/');
            if (!path.StartsWith("code/" + folder, StringComparison.Ordinal) && !path.StartsWith("code/Engine/", StringComparison.Ordinal))
                continue;
            all.AppendData(Encoding.UTF8.GetBytes(path));
            using var code = new StreamReader(assembly.GetManifestResourceStream(name)!);
            all.AppendData(Encoding.UTF8.GetBytes(code.ReadToEnd()));
        }
        return Convert.ToHexStringLower(all.GetHashAndReset());
    }
}
