using System.Collections.Concurrent;
using System.Diagnostics;
using System.Text;
using ZorvanSDK;

namespace Willowmend.ContentBuilder;

/// <summary>What one build did.</summary>
public sealed record BuildReport(IReadOnlyList<ContentError> Errors, int JobsRun, int Jobs, int BundlesWritten, TimeSpan Time)
{
    public bool Succeeded => Errors.Count == 0;
}

/// <summary>Runs the steps whose sources changed and packs what they make. The output is replaced only when all went well.</summary>
public sealed class Builder(string repository, IReadOnlyList<Step> steps)
{
    /// <summary>The list of all that was made before, such as "font Export/Fonts/Bold".</summary>
    const string AllAssets = "asset";

    /// <summary>How long to wait for another build of the same repository.</summary>
    static readonly TimeSpan patience = TimeSpan.FromMinutes(5);

    readonly string build = Path.Combine(repository, "build");
    readonly ConcurrentBag<ContentError> errors = [];
    int jobsRun;

    string Output => Path.Combine(build, "content");

    public BuildReport Run()
    {
        var watch = Stopwatch.StartNew();
        var (jobs, written) = (0, 0);
        try
        {
            Directory.CreateDirectory(Output);
            using var alone = TakeTurn();
            var started = DateTime.UtcNow;
            var cache = new Cache(Path.Combine(build, "cache"));
            var packages = new Packages(repository);
            packages.Restore();
            var sources = new Sources(repository, packages);
            var results = RunJobs(sources, cache);
            jobs = results.Count;
            if (errors.IsEmpty)
            {
                written = Pack(sources, results);
                cache.Prune();
                Mark(started);
            }
        }
        catch (Exception error) { Report(error, "content", "The build"); }
        return new([.. errors.Distinct().OrderBy(error => (error.File, error.Line))], jobsRun, jobs, written, watch.Elapsed);
    }

    /// <summary>Says that the output is complete. Sources changed since the build started are newer than its mark.</summary>
    void Mark(DateTime started)
    {
        var mark = Path.Combine(Output, "built");
        File.WriteAllText(mark, "");
        File.SetLastWriteTimeUtc(mark, started);
    }

    /// <summary>Says in sentences what ended some work.</summary>
    void Report(Exception error, string source, string work)
    {
        if (error is AggregateException many)
            foreach (var one in many.Flatten().InnerExceptions)
                Report(one, source, work);
        else
            errors.Add(error switch
            {
                ContentException known => known.Error,
                _ when Utils.IsDiskFull(error) => new("build", 1, "The disk is full. Make room and build again; what was finished is kept."),
                IOException or UnauthorizedAccessException => new(source, 1, $"{work} cannot go on: {error.Message}"),
                _ => new(source, 1, $"{work} failed: {error}"),
            });
    }

    /// <summary>First come the jobs that need no names, then those that need some, last those that name any asset.</summary>
    static int RoundOf(Job job) => job.Uses.Contains(AllAssets) ? 2 : job.Uses.Length > 0 ? 1 : 0;

    /// <summary>The names that jobs gave to others. Every asset is there, too, by its kind and its path.</summary>
    static Dictionary<string, Names> ListNames(List<JobResult> results) => results
        .SelectMany(result => result.Names.Concat(result.Assets.Select(asset => (List: AllAssets, Name: $"{asset.Kind} {asset.Path}"))))
        .GroupBy(name => name.List, name => name.Name)
        .ToDictionary(list => list.Key, list => new Names(list));

    /// <summary>Builds of one repository run one after the other, from whatever program they are started.</summary>
    FileStream TakeTurn()
    {
        var path = Path.Combine(build, "lock");
        for (var waited = Stopwatch.StartNew(); waited.Elapsed < patience; Thread.Sleep(50))
            try { return new(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None); }
            catch (IOException error) when (!Utils.IsDiskFull(error)) { }
        throw new ContentException(new("build/lock", 1, $"Another build has held this file for {patience.TotalMinutes} minutes. End it and build again."));
    }

    List<JobResult> RunJobs(Sources sources, Cache cache)
    {
        var planned = steps.SelectMany(step => step.Plan(sources).Select(job => (Step: step, Job: job))).ToList();
        var codes = steps.ToDictionary(step => step, StepCode.HashOf);
        var results = new List<JobResult>();
        foreach (var round in planned.GroupBy(one => RoundOf(one.Job)).OrderBy(round => round.Key))
        {
            results.AddRange(RunAll([.. round], ListNames(results)));
            if (!errors.IsEmpty)
                break;
        }
        return results;

        List<JobResult> RunAll(List<(Step Step, Job Job)> some, Dictionary<string, Names> known)
        {
            var made = new JobResult?[some.Count];
            // One by one, for some jobs take a hundred times as long as others.
            Parallel.ForEach(Partitioner.Create(Enumerable.Range(0, some.Count), EnumerablePartitionerOptions.NoBuffering), index =>
                made[index] = RunOne(some[index].Step, some[index].Job, codes[some[index].Step], known, cache));
            return [.. made.OfType<JobResult>()];
        }
    }

    JobResult? RunOne(Step step, Job job, string code, Dictionary<string, Names> known, Cache cache)
    {
        var lists = job.Uses.ToDictionary(list => list, list => known.GetValueOrDefault(list) ?? new Names([]));
        var name = KeyOf(step, job, code, lists);
        if (JobResult.Find(cache, name) is { } kept)
            return kept;

        Interlocked.Increment(ref jobsRun);
        var output = new JobOutput(lists, cache, code);
        try
        {
            job.Run(output);
            if (output.Errors.Count == 0)
                return JobResult.Keep(cache, name, output);
        }
        catch (Exception error) { Report(error, job.Reads.FirstOrDefault()?.Path ?? job.Name, job.Name); }
        foreach (var error in output.Errors)
            errors.Add(error);
        return null;
    }

    static string KeyOf(Step step, Job job, string code, Dictionary<string, Names> lists)
    {
        var all = new StringBuilder().AppendLine(step.GetType().FullName).AppendLine(job.Name).AppendLine(job.Settings).AppendLine(code);
        foreach (var file in job.Reads)
            all.AppendLine(file.Path).AppendLine(file.Hash);
        foreach (var (list, names) in lists)
            all.AppendLine(list).AppendJoin('\n', names.All.Order(StringComparer.Ordinal)).AppendLine();
        return "job-" + Digest.Of(all.ToString());
    }

    int Pack(Sources sources, List<JobResult> results)
    {
        var plan = new BundlePlan(sources);
        var packer = new Packer(plan, Output);
        packer.Pack([.. results.SelectMany(result => result.Assets)
            .Select(asset => new PackedAsset(asset.Path, asset.Kind, asset.References, asset.Hash, () => asset.Bytes))]);
        return packer.Written;
    }
}
