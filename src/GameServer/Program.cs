using System.Runtime.InteropServices;
using Willowmend.Engine;
using Willowmend.GameServer;

// Settings come from the file beside the program, then the environment (WILLOWMEND_APISECRET=...), then the command line (--address ...).
var settings = new ConfigurationBuilder()
    .AddJsonFile(Path.Combine(AppContext.BaseDirectory, "gameserver.json"))
    .AddEnvironmentVariables("WILLOWMEND_")
    .AddCommandLine(args)
    .Build();
var options = settings.Get<ServerOptions>()!;
if (options.DataFolder == "")
    options = options with { DataFolder = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "Willowmend", "server") };

Log.Written += (level, text) => Console.WriteLine($"{level}: {text}");
await using var server = await ServerHost.StartAsync(options);
Log.Info($"Listening on {server.Address}. Data: {Path.GetFullPath(options.DataFolder)}");

var asked = new TaskCompletionSource();
using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
await asked.Task;

void End(PosixSignalContext signal)
{
    signal.Cancel = true;
    asked.TrySetResult();
}
