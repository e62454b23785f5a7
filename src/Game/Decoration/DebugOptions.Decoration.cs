using Willowmend.Testers;

/// <summary>The village's places.</summary>
public sealed partial class DebugOptions
{
    [Option(Decoration, "AreaId")]
    public int AreaId { get; set; }

    [Option(Decoration, "NodeId")]
    public int NodeId { get; set; }

    [Option(Decoration, "DayNum")]
    public int DyaNum => DaysManager.Instance.DayNum;

    [Option(Decoration, "DayStep")]
    public int DayStep => DaysManager.Instance.DayStep;

    [Option(Decoration, "重置区域所有挂点", Saves = true)]
    public void ResetArea()
    {
        foreach (var area in SavedAreas)
        {
            area.State = (int)DecoArea.Status.Unlock;
            foreach (var stage in area.StagesData.Values)
            {
                stage.State = (int)DecoStage.Status.Unlock;
                foreach (var node in stage.NodesData.Values)
                    (node.Status, node.CurrentItemId, node.IsPaid) = ((int)DecoNode.Status.Unlock, DecorationConfigManager.Instance.GetNodeConfig(node.Id)?.defaultItem ?? node.CurrentItemId, false);
            }
        }
    }

    [Option(Decoration, "重置单独挂点", Saves = true)]
    public void ResetNode()
    {
        foreach (var node in SavedAreas.SelectMany(static area => area.StagesData.Values).SelectMany(static stage => stage.NodesData.Values).Where(node => node.Id == NodeId))
            (node.Status, node.CurrentItemId, node.IsPaid) = ((int)DecoNode.Status.Unlock, 0, false);
    }

    [Option(Common, "保存动态图集到电脑")]
    public void saveRuntimeAtlas()
    {
        var folder = Directory.CreateDirectory(Path.Combine(Runtime.Current.DataFolder ?? Path.GetTempPath(), "atlases")).FullName;
        var count = 0;
        // The village makes none while its pictures come from ready ones.
        var atlases = ((RuntimeAtlasManager?)RuntimeAtlasManager.Instance)?.Atlases.Values ?? [];
        foreach (var page in atlases.SelectMany(static atlas => atlas.TextureList))
            if ((page.Pixels ?? Runtime.Current.Stage.Painter?.Read(page)) is { } pixels)
                File.WriteAllBytes(Path.Combine(folder, $"RuntimeAtlas_{count++}.png"), PictureFile.Png(page.Width, page.Height, pixels));
        Log.Info($"{count} pages of atlases are in {folder}.");
    }

    IEnumerable<StorageArea> SavedAreas => Saved.Decoration.WorldMap.Values
        .SelectMany(static world => world.AreasData).Where(area => area.Key == AreaId).Select(static area => area.Value);
}
