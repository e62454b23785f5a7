using System.Runtime.InteropServices;
using Microsoft.Data.Sqlite;
using Willowmend.Engine;
using Willowmend.GameServer;

var settingsFile = Path.Combine(AppContext.BaseDirectory, "gameserver.json");
if (args.Any(argument => argument is "--help" or "-h" or "-?"))
{
    Console.WriteLine($"""
        Willowmend's server
          --NAME VALUE   sets one of these, which are kept in {settingsFile}

        {File.ReadAllText(settingsFile)}
        """);
    return 0;
}

ServerOptions options;
try
{
    options = ServerSettings.Read(settingsFile, args);
}
catch (ArgumentException error)
{
    Console.Error.WriteLine($"{error.Message} --help lists them all.");
    return 2;
}
if (options.DataFolder == "")
    options = options with { DataFolder = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Willowmend", "server") };

Log.Written += (level, text) => Console.WriteLine($"{level}: {text}");
var asked = new TaskCompletionSource();
using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
try
{
    await using var server = await ServerHost.StartAsync(options);
    Log.Info($"Listening on {server.Address}. Data: {Path.GetFullPath(options.DataFolder)}");
    if (options.ContentFolder == "" && BuiltContent.Find() == null)
        Log.Warning("There is no content beside the server, so players can download none. Let contentFolder name the folder of a content build.");
    using var looks = new Timer(_ => server.LookAtLiveFiles(), null, TimeSpan.Zero, period: TimeSpan.FromSeconds(1));
    await asked.Task;
    return 0;
}
catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException or SqliteException)
{
    Log.Error($"The server cannot start with its data in {Path.GetFullPath(options.DataFolder)}. {error.Message}");
    return 1;
}

void End(PosixSignalContext signal)
{
    signal.Cancel = true;
    asked.TrySetResult();
}
