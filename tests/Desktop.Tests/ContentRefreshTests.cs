using Quelmar;
using Quelmar.Config;

namespace Willowmend.Desktop.Tests;

public sealed class ContentRefreshTests : RuntimeTest
{
    readonly string folder = Directory.CreateTempSubdirectory("refresh").FullName;

    public ContentRefreshTests() => GameComponents.Register();

    [Fact]
    public void What_is_open_takes_over_new_texts_and_templates()
    {
        Write("prefabs/shop.ab", "Letter", Letter(size: "20"));
        Write("configs/localeconfig.ab", "locale_en", new TextFile("""[{"Key":"UI_greeting","Value":"Hello"}]"""));
        Write("export/fonts.ab", "Regular", Font.Boxes);
        Runtime.Assets.Bundles.Add(folder);
        LocaleConfigManager.Instance.InitConfigs(isClear: true);
        var label = Runtime.Assets.Load<Template>("Prefabs/Shop/Letter")!.Make().Get<Label>()!;
        LocalizeText.AddBelow(label.Object);

        Write("prefabs/shop.ab", "Letter", Letter(size: "33"));
        Refresh("prefabs/shop.ab");
        Assert.Equal(("Hello", 33), (label.Text, label.FontSize));

        Write("configs/localeconfig.ab", "locale_en", new TextFile("""[{"Key":"UI_greeting","Value":"Good morning"}]"""));
        Refresh("configs/localeconfig.ab");
        Assert.Equal("Good morning", label.Text);
    }

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    static Template Letter(string size) => new(new("Letter")
    {
        Rect = new(default, default, default, default, new(100)),
        Components = [new("Label", [("Text", "UI_greeting"), ("FontSize", size)])],
    });

    void Refresh(string bundle) => ContentRefresh.Run(Runtime, [bundle], [bundle]);

    void Write(string bundle, string name, object asset)
    {
        var file = Path.Combine(folder, bundle);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, Bundle.Pack([(AssetKinds.Of(asset.GetType()).Name, name, AssetWriter.ToBytes(asset, out _))]));
    }
}
