using System.Diagnostics;
using Willowmend.ContentBuilder;

var watch = Stopwatch.StartNew();
var folder = new DirectoryInfo(args.FirstOrDefault(arg => !arg.StartsWith('-')) ?? Environment.CurrentDirectory);
if (!File.Exists(Path.Combine(folder.FullName, "content", "bundles.xml")))
{
    Console.Error.WriteLine($"usage: ContentBuilder [FOLDER]\nThere is no content/bundles.xml in {folder.FullName}.");
    return 2;
}

var report = new Builder(folder.FullName, Steps.All).Run();
foreach (var error in report.Errors)
    Console.Error.WriteLine(error);
if (report.JobsRun + report.BundlesWritten > 0)
    Console.WriteLine($"Content: {report.JobsRun} of {report.Jobs} jobs, {report.BundlesWritten} bundles, {watch.Elapsed.TotalSeconds:0.0} s");
return report.Succeeded ? 0 : 1;
