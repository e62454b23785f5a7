using Willowmend.ContentBuilder.Village;

namespace Willowmend.ContentBuilder.Tests;

public sealed class VillageTests : IDisposable
{
    const string Looks = "place,look,picture,size,x,y,turn,mirrored,colours,tint,flat,shade\n";
    const string World = "Decoration/Worlds/World1/Prefabs/";

    readonly TestContent content = new("""
        <Bundles engine="1.0.0">
          <BuiltIn folders="Settings versionfile" />
          <Group name="Village" update="whole" folders="Decoration SpriteAtlas configs" />
        </Bundles>
        """);

    public VillageTests()
    {
        content.Write("theme.xml", "<Theme />");
        foreach (var picture in (ReadOnlySpan<string>)["parts/box.svg", "parts/shade.svg", "parts/fog.svg", "ground.svg"])
            content.Write($"village/{picture}", "<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 40 40'><rect width='40' height='40' fill='#A06040'/></svg>");
        content.Write("village/areas.csv", "id,x,y,size,home,landmark,gate\n101,100,300,800 1000,400 507,parts/box.svg,400 900\n");
        content.Write("village/places.csv", "id,#place,x,y\n101001,Mailbox,600,384\n");
        content.Write("village/scenery.csv", "picture,size,x,y,mirrored\n");
        content.Write("village/walks.csv", "id,way,speed,pause,rest,clip,faces\nRobin101,400 700 > 460 700,60,4,stand,walk,\n");
        content.Write("village/flowers.csv", "id,picture,size,x,y\n");
        content.Write("village/ways.csv", "way,from,to,bends\nriver,0 0,0 100,40 50\nriver,0 100,0 300,\n");
        content.Write("village/wanderers.csv", "way,picture,size,count,speed,under\nriver,parts/box.svg,40,2,1,70\n");
        content.Write("village/motion.csv", "picture,moves\n");
        content.Write("village/looks.101.csv", Looks + """
            101001,broken,parts/box.svg,40,0,0,,,,,,
            101001,plain,parts/box.svg,90,0,0,,,,,yes,
            101001,plain,parts/box.svg,60,0,0,,,,,,yes
            101001,plain,parts/box.svg,20,0,60,,,,,,
            """);
    }

    public void Dispose() => content.Dispose();

    [Fact]
    public void Rows_become_a_look_whose_pieces_come_in_their_ways()
    {
        content.Build(new VillageStep());
        var library = content.Load();
        new ProcessScope().Enter();
        using var runtime = new Runtime(null);
        var look = library.Load<Template>($"{World}Building/101/1010011/1010011")!.Make(new SceneObject("Place"));

        Assert.Equal(["1", "2", "3"], from path in (string[])["Alpha_01/1", "2", "Fall_01/3"] select look.Find(path)!.Name);
        Assert.True(look.Find("Alpha_01/1")!.Position.Z > look.Find("2")!.Position.Z);
        Assert.True(look.Get<FlatCollider>()!.Contains(new(0, 0.3f)));
        Assert.NotNull(library.Sprite("Decoration/Worlds/World1/SpriteAtlas/Area101/Area101Atlas/1010011"));
    }

    [Theory]
    [InlineData("101001,plain,parts/bok.svg,40,0,0,,,,,,", "There is no picture \"parts/bok.svg\". Did you mean \"parts/box.svg\"?")]
    [InlineData("101001,fancy,parts/box.svg,40,0,0,,,,,,", "look: \"fancy\" is none of broken, plain, playful, grand, event.")]
    [InlineData("101001,plain,parts/box.svg,big,0,0,,,,,,", "size: \"big\" is no number.")]
    public void A_mistake_in_a_row_is_told_with_its_line(string row, string message)
    {
        content.Write("village/looks.101.csv", Looks + "101001,broken,parts/box.svg,40,0,0,,,,,,\n" + row);
        var error = content.TryBuild(new VillageStep()).Errors.First(error => error.Message == message);
        Assert.Equal(("content/village/looks.101.csv", 3), (error.File, error.Line));
    }
}
