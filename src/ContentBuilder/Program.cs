using System.Diagnostics;
using Willowmend.ContentBuilder;
using Willowmend.ContentBuilder.Art;

const string Usage = """
    usage: ContentBuilder [FOLDER] [--sheet DIR]
      FOLDER       the checkout, whose content/ becomes build/content; the current folder when left out
      --sheet DIR  also draws all sprites of every atlas into DIR, to be looked at
    """;

var watch = Stopwatch.StartNew();
var sheet = Array.IndexOf(args, "--sheet");
var sheetFolder = sheet >= 0 && sheet + 1 < args.Length ? args[sheet + 1] : null;
var rest = args.Where((_, index) => sheet < 0 || index != sheet && index != sheet + 1).ToList();
var folder = Path.GetFullPath(rest.FirstOrDefault(Environment.CurrentDirectory));
if (rest.Count > 1 || rest.Any(arg => arg.StartsWith('-')) || sheet >= 0 && sheetFolder == null)
{
    Console.Error.WriteLine(Usage);
    return 2;
}
if (!File.Exists(Path.Combine(folder, "content", "bundles.xml")))
{
    Console.Error.WriteLine($"There is no content/bundles.xml in {folder}.");
    return 2;
}

var report = new Builder(folder, Steps.All).Run();
foreach (var error in report.Errors)
    Console.Error.WriteLine(error);
if (report.JobsRun + report.BundlesWritten > 0)
    Console.WriteLine($"Content: {report.JobsRun} of {report.Jobs} jobs, {report.BundlesWritten} bundles, {watch.Elapsed.TotalSeconds:0.0} s");
if (report.Succeeded && sheetFolder != null)
    ContactSheet.Write(folder, sheetFolder);
return report.Succeeded ? 0 : 1;
