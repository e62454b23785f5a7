// There is one graphics card, and it serves one window at a time.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
