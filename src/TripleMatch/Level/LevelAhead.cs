namespace TMatch;

/// <summary>Makes ready what a level shows while the player is still at its door, most of it on other threads.</summary>
static class LevelAhead
{
    static readonly string[] templates = [UIViewSystem.AddressOf(typeof(UITMatchMainController))!, TMatchEnvSystem.Stage, TMatchBaseItem.Thing];

    /// <param name="isWaiting">Whether the player is still there.</param>
    public static async Task Read(FsmParamTMatch level, Func<bool> isWaiting)
    {
        var (heap, assets) = (level.layoutCfg, Runtime.Current.Assets);
        foreach (var template in templates)
            assets.LoadLater<Template>(template, static read => read?.Build());
        var things = heap.targetItemId.Concat(heap.normalItemId ?? []).Concat(heap.randomItemId ?? []).Select(TMatchConfigManager.Instance.GetItem).OfType<ItemRow>().ToArray();
        await Task.Run(() =>
        {
            foreach (var thing in things)
                TMatchBaseItem.MakeAhead(thing, assets);
            TMatchBaseItem.Rehearse(things[0], assets);
        });
        while (isWaiting() && assets.AreTexturesComing())
            await Wait.NextFrame;
        foreach (var withThing in (bool[])[false, true])
        {
            if (!isWaiting())
                return;
            DrawUnseen(withThing);
            await Wait.NextFrame;
        }
    }

    /// <summary>Draws planks where nobody sees them, and a thing on them. The graphics card takes long over the first ones.</summary>
    static void DrawUnseen(bool withThing)
    {
        const int Side = 64;
        using var picture = new RenderTexture("first thing", Side, Side);
        var camera = new SceneObject("First thing") { LocalPosition = new(0, 5, 0), LocalAngles = new(90, 0, 0) }.Add<Camera>();
        var planks = new SceneObject("Planks", camera.Object) { Layer = BitOperations.Log2(TMatchItemSystem.Layer), LocalPosition = new(0, 0, 5) };
        planks.Add<ShadowFloor>();
        if (withThing)
            ResourcesManager.Instance.LoadResource<Template>(TMatchBaseItem.Thing)!.Make(planks);
        (camera.Layers, camera.Target) = (TMatchItemSystem.Layer, picture);
        camera.DrawNow();
        camera.Object.DestroyNow();
    }
}
