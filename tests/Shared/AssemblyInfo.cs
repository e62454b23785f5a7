// One runtime at a time lives in a process.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
