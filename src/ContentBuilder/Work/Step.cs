namespace Willowmend.ContentBuilder;

/// <summary>
/// A step turns source files into assets. To add one:
/// 1. derive from Step in a folder of your own and let <see cref="Plan"/> return jobs, each with the files that it reads;
/// 2. in a job, read those files only and hand over what you make: <c>output.Add("Folder/Name", asset)</c>;
/// 3. add one line to <see cref="Steps"/>.
/// A job runs when one of its files, its step's code or a list of names that it uses has changed.
/// </summary>
public abstract class Step
{
    /// <summary>Splits the work into jobs that can run side by side. Called in every build, so it must be quick.</summary>
    public abstract IEnumerable<Job> Plan(Sources sources);
}

/// <summary>One piece of work: the smaller its files, the less is built anew after a change.</summary>
/// <param name="name">Unique within the step; shown when the job fails.</param>
/// <param name="reads">All files that the result depends on.</param>
/// <param name="run">Makes the assets. Runs on any thread.</param>
public sealed class Job(string name, IEnumerable<SourceFile> reads, Action<JobOutput> run)
{
    public string Name { get; } = name;
    public IReadOnlyList<SourceFile> Reads { get; } = [.. reads];
    public Action<JobOutput> Run { get; } = run;

    /// <summary>Lists of names that jobs without this property fill, such as "sprite" or "text".</summary>
    public string[] Uses { get; init; } = [];

    /// <summary>Anything else that the result depends on, as text.</summary>
    public string Settings { get; init; } = "";
}
