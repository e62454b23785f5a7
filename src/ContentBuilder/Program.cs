using Willowmend.ContentBuilder;
using Willowmend.ContentBuilder.Art;
using Willowmend.ContentBuilder.Balance;
using Willowmend.ContentBuilder.Notices;
using Willowmend.ContentBuilder.Sounds;

const string Usage = """
    usage: ContentBuilder [FOLDER] [--sheet DIR] [--listen DIR] [--simulate DAYS] [--ferry RUNS] [--progress] [--watch [--attached]]
      FOLDER           the checkout, whose content/ becomes build/content; the current folder when left out
      --sheet DIR      also draws all sprites of every atlas into DIR, to be looked at
      --listen DIR     also writes all sounds and tunes into DIR as WAV files, to be heard
      --simulate DAYS  also lets simulated players play the game and prints how they get on
      --ferry RUNS     also lets them play each level of find three alike so many times
      --progress       says every ten seconds how far the build is
      --watch          goes on building whenever a file changes, until it is stopped
      --notices FILE   only writes into FILE whose works the game carries; the input lists its files from NuGet packages
      --attached       stops when the standard input ends: for programs that start the builder beside them
    """;

WholeGame.Join();
Features.RegisterComponents();
var rest = args.ToList();
var watches = rest.Remove("--watch");
var tells = rest.Remove("--progress");
if (rest.Remove("--attached"))
    _ = Task.Run(StopWithInput);
var sheetFolder = Take("--sheet");
var soundFolder = Take("--listen");
var notices = Take("--notices");
var days = Take("--simulate");
var runs = Take("--ferry");
var folder = Path.GetFullPath(rest.FirstOrDefault(Environment.CurrentDirectory));
if (rest.Count > 1 || rest.Any(arg => arg.StartsWith('-')) || new[] { days, runs }.Any(number => number != null && !int.TryParse(number, out _)))
{
    Console.Error.WriteLine(Usage);
    return 2;
}
if (!File.Exists(Path.Combine(folder, "content", "bundles.xml")))
{
    Console.Error.WriteLine($"There is no content/bundles.xml in {folder}.");
    return 2;
}
if (notices != null)
{
    NoticesFile.Write(notices, folder, Console.In.ReadToEnd().Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries));
    return 0;
}

if (!watches)
    Console.CancelKeyPress += (_, _) => Console.Error.WriteLine("Stopped. What was finished is kept, and the next build goes on from there.");
var succeeded = Build();
var built = Path.Combine(folder, "build", "content");
if (succeeded && days != null)
    BalanceReport.Write(folder, int.Parse(days), Console.Out);
if (succeeded && runs != null)
    FerryReport.Write(built, int.Parse(runs), Console.Out);
if (watches)
    Watcher.Follow(Path.Combine(folder, "content"), () => Build());
return succeeded ? 0 : 1;

bool Build()
{
    using var progress = tells ? new Timer(_ => TellProgress(), null, 10_000, 10_000) : null;
    var report = new Builder(folder, Steps.All).Run();
    foreach (var error in report.Errors)
        Console.Error.WriteLine(error);
    if (report.Succeeded && report.JobsRun + report.BundlesWritten > 0)
        Console.WriteLine($"Content: {report.JobsRun} of {report.Jobs} jobs, {report.BundlesWritten} bundles, {report.Time.TotalSeconds:0.0} s");
    if (report.Succeeded && sheetFolder != null)
        ContactSheet.Write(folder, sheetFolder);
    if (report.Succeeded && soundFolder != null)
        WaveFiles.Write(folder, soundFolder);
    return report.Succeeded;
}

static void TellProgress()
{
    var (drawn, known) = AtlasJob.Progress;
    Console.WriteLine(known == 0 ? "Content: art and fonts are on their way" : $"Content: {drawn} of {known} pictures are drawn");
}

static void StopWithInput()
{
    while (Console.In.Read() >= 0) { }
    Environment.Exit(0);
}

// Takes an option and its value out of the arguments. An option without a value stays, and is then refused.
string? Take(string option)
{
    var at = rest.IndexOf(option);
    if (at < 0 || at + 1 == rest.Count)
        return null;
    var value = rest[at + 1];
    rest.RemoveRange(at, 2);
    return value;
}
