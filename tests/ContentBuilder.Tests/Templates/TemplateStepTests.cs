using System.Numerics;
using Willowmend.ContentBuilder.Templates;
using ZorvanSDK.Asset;

namespace Willowmend.ContentBuilder.Tests.Templates;

public sealed class TemplateStepTests : RuntimeTest
{
    readonly TestContent content = new("""<Bundles engine="1.0.0"><Group name="UI" update="whole" folders="Prefabs"/><BuiltIn folders="versionfile"/></Bundles>""");

    public TemplateStepTests()
    {
        content.Write("theme.xml", """<Theme><Color name="cream" value="#FFF8EA"/></Theme>""");
        content.Write("kit/kit.xml", """
            <Kit>
              <Part name="Plate" text="" size="200 100" face="cream">
                <Image size="{size}" color="{face}">
                  <Slot/>
                  <Object if="{text}" name="Words" at="0 {text}"/>
                </Image>
              </Part>
            </Kit>
            """);
    }

    [Fact]
    public void A_part_takes_its_attributes_and_children_and_fields_find_their_targets()
    {
        content.Write("templates/Prefabs/Window.xml", """
            <Plate text="30" anchor="wide top" margin="10 0 20 0" pivot="0.5 1">
              <ScrollArea name="List" size="50 60" content="View/Content" hidden="yes">
                <Object name="View"><Object name="Content"/></Object>
              </ScrollArea>
              <Plate name="Inner"/>
            </Plate>
            """);
        content.Build(new NamesStep(), new TemplateStep());

        var parent = new SceneObject("parent");
        parent.MakeRect().Size = new(500, 500);
        var window = content.Load().Load<Template>("Prefabs/Window")!.Make(parent);

        Assert.Equal(["List", "Inner", "Words"], window.Children.Select(child => child.Name));
        Assert.Equal((new Vector2(470, 100), new Vector2(-5, 250)), (window.Rect!.Size, new(window.LocalPosition.X, window.LocalPosition.Y)));
        Assert.Equal(Color.Parse("#FFF8EA"), window.Get<Image>()!.Color);
        var list = window.Find("List")!;
        Assert.Same(window.Find("List/View/Content"), list.Get<ScrollArea>()!.Content);
        Assert.False(list.ActiveSelf);
        Assert.Equal(30, window.Find("Words")!.Rect!.AnchoredPosition.Y);
    }

    /// <summary>Older programs read what was only moved, but not what has other parts.</summary>
    [Theory]
    [InlineData("""<Plate name="Window" size="7 7"><Label name="Title" at="0 9" fontSize="30"/></Plate>""", true)]
    [InlineData("""<Plate name="Window"><Label name="Headline" fontSize="20"/></Plate>""", false)]
    [InlineData("""<Plate name="Window"><Label name="Title" fontSize="20" leastSize="10"/></Plate>""", false)]
    [InlineData("""<Plate name="Window"><Label name="Title" fontSize="20" with="Button"/></Plate>""", false)]
    public void Programs_ask_for_content_by_another_code_when_they_have_to_know_more(string newer, bool isSame)
    {
        Assert.Equal(isSame, CodeOf("""<Plate name="Window"><Label name="Title" fontSize="20"/></Plate>""") == CodeOf(newer));

        string CodeOf(string template)
        {
            content.Write("templates/Prefabs/Window.xml", template);
            content.Build(new NamesStep(), new TemplateStep());
            return Json.Read<AssetConfigController>(content.Load().Load<TextFile>(AssetConfigController.AssetConfigPath)!.Text).VersionCode;
        }
    }

    [Theory]
    [InlineData("""<Imaeg/>""", 1, "There is no part or component <Imaeg>. Did you mean \"Image\"?")]
    [InlineData("<Plate>\n<Image sprite=\"Panle\"/></Plate>", 2, "There is no sprite \"CoomonAtlas/Panle\". Did you mean \"CoomonAtlas/Panel\"?")]
    [InlineData("<Plate>\n\n<Label text=\"UI_bnt_ok\"/></Plate>", 3, "There is no text \"UI_bnt_ok\". Did you mean \"UI_btn_ok\"?")]
    [InlineData("""<Image colour="cream"/>""", 1, "<Image> has no attribute \"colour\". Did you mean \"color\"?")]
    [InlineData("""<Image color="craem"/>""", 1, "There is no colour \"craem\". Did you mean \"cream\"?")]
    [InlineData("<Plate>\n<Plate face=\"craem\"/></Plate>", 2, "There is no colour \"craem\". Did you mean \"cream\"?")]
    [InlineData("""<Plate txet="7"/>""", 1, "<Plate> has no attribute \"txet\". Did you mean \"text\"?")]
    [InlineData("""<Plaet text="7"/>""", 1, "There is no part or component <Plaet>. Did you mean \"Plate\"?")]
    [InlineData("""<Plate fillAmount="half"/>""", 1, "fillAmount: \"half\" is no number.")]
    public void A_mistake_is_told_with_its_line_and_the_nearest_right_name(string template, int line, string message)
    {
        content.Write("templates/Prefabs/Window.xml", template);
        var error = Assert.Single(content.TryBuild(new NamesStep(), new TemplateStep()).Errors);
        Assert.Equal($"content/templates/Prefabs/Window.xml({line}): error: {message}", error.ToString());
    }

    public override void Dispose()
    {
        content.Dispose();
        base.Dispose();
    }

    sealed class NamesStep : Step
    {
        public override IEnumerable<Job> Plan(Sources sources)
        {
            yield return new("names", [], output =>
            {
                output.AddName("sprite", "CoomonAtlas/Panel");
                output.AddName("text", "UI_btn_ok");
            });
        }
    }
}
