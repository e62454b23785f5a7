namespace Willowmend.ContentBuilder;

/// <summary>What is wrong in a source file, and where.</summary>
public sealed record ContentError(string File, int Line, string Message)
{
    /// <summary>The form that editors and the build tool turn into a link.</summary>
    public override string ToString() => $"{File}({Line}): error: {Message}";
}

/// <summary>Ends a job whose source is too damaged to go on; smaller faults are collected by <see cref="JobOutput.Error"/>.</summary>
public sealed class ContentException(ContentError error) : Exception(error.ToString())
{
    public ContentError Error { get; } = error;
}
