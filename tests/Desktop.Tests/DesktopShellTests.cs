namespace Willowmend.Desktop.Tests;

public sealed class DesktopShellTests : RuntimeTest
{
    [Fact]
    public void The_game_hears_of_an_address_that_no_browser_shows()
    {
        if (!OperatingSystem.IsLinux())
            return;
        var (folder, path, told) = (Directory.CreateTempSubdirectory("browser").FullName, Environment.GetEnvironmentVariable("PATH"), "");
        var opener = Path.Combine(folder, "xdg-open");
        File.WriteAllText(opener, "#!/bin/sh\nexit 3\n");
        File.SetUnixFileMode(opener, UnixFileMode.UserRead | UnixFileMode.UserExecute);
        Environment.SetEnvironmentVariable("PATH", $"{folder}:{path}");
        try
        {
            Runtime.Shell = new DesktopShell();
            Runtime.Shell.NotOpened.Add(address => told = address);
            Runtime.Shell.OpenAddress("https://willowmend.example/privacy");
            for (var i = 0; told == "" && i < 1000; i++, Thread.Sleep(10))
                Runtime.Frame();
        }
        finally
        {
            Environment.SetEnvironmentVariable("PATH", path);
            Directory.Delete(folder, recursive: true);
        }
        Assert.Equal("https://willowmend.example/privacy", told);
        Complaints.Clear();
    }
}
