using System.ComponentModel;
using System.Diagnostics;

namespace Willowmend.Desktop;

/// <summary>Puts the game into a Linux desktop's menu, and lets the system open its links with it.</summary>
static class MenuEntry
{
    const string Name = "willowmend.desktop", Scheme = "x-scheme-handler/willowmend";

    /// <summary>The programs that note who opens a kind of link, each with its own words. One of them is on every desktop.</summary>
    static readonly string[][] registrars = [["xdg-mime", "default", Name, Scheme], ["gio", "mime", Scheme, Name]];

    /// <param name="options">What the game is always to be started with.</param>
    /// <returns>False if links are not opened with it.</returns>
    public static bool Write(IEnumerable<string> options)
    {
        if (!OperatingSystem.IsLinux())
        {
            Log.Error("Only Linux has a menu that the game can put itself into.");
            return false;
        }
        var data = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create);
        var (icon, entry) = (Path.Combine(data, "icons", "willowmend.png"), Path.Combine(data, "applications", Name));
        WholeFile.Write(icon, AppIcon.Png());
        WholeFile.Write(entry, $"""
            [Desktop Entry]
            Type=Application
            Name=Willowmend
            Comment=Merge things, fill orders, mend a village
            Exec={string.Join(' ', Program().Concat(options).Select(Quoted))} --link %u
            Icon={icon}
            Categories=Game;
            MimeType={Scheme};

            """);
        if (registrars.Any(Runs))
        {
            Log.Info($"The game is in the menu and opens its links: {entry}");
            return true;
        }
        Log.Warning($"The game is in the menu, but nobody notes that it opens its links: neither xdg-mime nor gio works. The entry is {entry}.");
        return false;
    }

    /// <summary>What starts this program, which may be a library that "dotnet" runs.</summary>
    static IEnumerable<string> Program()
    {
        yield return Environment.ProcessPath!;
        if (Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet")
            yield return typeof(MenuEntry).Assembly.Location;
    }

    /// <summary>An argument as the menu reads it.</summary>
    static string Quoted(string argument)
    {
        foreach (var sign in (ReadOnlySpan<string>)["\\", "\"", "`", "$"])
            argument = argument.Replace(sign, "\\" + sign);
        return $"\"{argument.Replace("%", "%%").Replace("\\", "\\\\")}\"";
    }

    static bool Runs(string[] command)
    {
        try
        {
            using var registrar = Process.Start(new ProcessStartInfo(command[0], command[1..]) { RedirectStandardOutput = true })!;
            registrar.WaitForExit();
            return registrar.ExitCode == 0;
        }
        catch (Win32Exception)
        {
            return false;
        }
    }
}
