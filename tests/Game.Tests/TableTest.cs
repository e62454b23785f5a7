namespace Willowmend.Game.Tests;

/// <summary>A game whose tables hold only what the test writes down.</summary>
public abstract class TableTest : RuntimeTest
{
    readonly MemoryAssets assets = new();

    protected TableTest()
    {
        assets.Add(ConfigurationController.ConfigurationControllerPath, "{}");
        Runtime.Assets.Add(assets);
        Runtime.Assets.Add(new EmptyTables());
    }

    /// <summary>Writes a table such as "merge/level", in place of the one before.</summary>
    protected void Table(string name, string rows)
    {
        assets.Add("configs/" + name, rows);
        Runtime.Assets.Forget();
    }

    sealed class EmptyTables : IAssetSource
    {
        public object? Load(Type type, AssetPath path) =>
            type == typeof(TextFile) && path.Folder.StartsWith("configs/", StringComparison.Ordinal) ? new TextFile("[]") : null;
    }
}
