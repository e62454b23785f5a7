namespace TMatch;

/// <summary>Reads and makes what a level shows, on other threads, while the player is still at its door.</summary>
static class LevelAhead
{
    static readonly string[] templates = [UIViewSystem.AddressOf(typeof(UITMatchMainController))!, TMatchEnvSystem.Stage, TMatchBaseItem.Thing];

    public static void Read(FsmParamTMatch level)
    {
        var (heap, assets) = (level.layoutCfg, Runtime.Current.Assets);
        foreach (var template in templates)
            assets.LoadLater<Template>(template, static read => read?.Build());
        var things = heap.targetItemId.Concat(heap.normalItemId ?? []).Concat(heap.randomItemId ?? []).Select(TMatchConfigManager.Instance.GetItem).OfType<ItemRow>().ToArray();
        Task.Run(() =>
        {
            foreach (var thing in things)
                TMatchBaseItem.MakeAhead(thing, assets);
        }).WrapErrors();
    }
}
