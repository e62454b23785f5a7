namespace Willowmend.Tests;

/// <summary>Where tests belong that measure the memory of the process: nothing runs beside them.</summary>
[CollectionDefinition(nameof(Alone), DisableParallelization = true)]
public sealed class Alone;
