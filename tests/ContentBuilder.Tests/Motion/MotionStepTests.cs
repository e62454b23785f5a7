using System.Numerics;
using Willowmend.ContentBuilder.Motion;

namespace Willowmend.ContentBuilder.Tests.Motion;

public sealed class MotionStepTests : IDisposable
{
    readonly TestContent content = new("""<Bundles engine="1.0.0"><Group name="UI" update="whole" folders="Animations Effects"/></Bundles>""");

    public void Dispose() => content.Dispose();

    [Fact]
    public void A_controller_comes_out_as_it_was_written_with_the_clips_of_the_one_it_is_like()
    {
        content.Write("motion/Animations/Basic.xml", """<Controller><Clip name="Normal"/><Clip name="appear" length="9"/></Controller>""");
        content.Write("motion/Animations/Window.xml", """
            <Controller like="animations/basic">
              <Clip name="appear" then="normal">
                <Scale of="Root" keys="0: 0.5; 0.2: 1.1 0.9 BackOut"/>
                <Tint keys="0: #FF0000"/>
                <Call at="0.3" function="OnShown"/>
              </Clip>
            </Controller>
            """);

        var window = Load<Controller>("Animations/Window");

        Assert.Equal(["appear", "Normal"], window.Clips.Select(clip => clip.Name));
        var appear = window.Find("Appear")!;
        Assert.Equal((0.3f, "normal", new ClipCall(0.3f, "OnShown")), (appear.Length, appear.Next, appear.Calls[0]));
        Assert.Equal(("Root", new Key(0.2f, new Vector4(1.1f, 0.9f, 1, 0), Ease.BackOut)), (appear.Tracks[0].Part, appear.Tracks[0].Keys[1]));
        Assert.Equal(new Vector4(1, 0, 0, 1), appear.Tracks[1].At(5));
    }

    [Theory]
    [InlineData("<Controler/>", "<Controler> is not known here. Did you mean \"Controller\"?")]
    [InlineData("<Controller><Clip/></Controller>", "<Clip> needs the attribute \"name\".")]
    [InlineData("<Controller><Clip name='a' loop='yes'/></Controller>", "<Clip> has no attribute \"loop\". Did you mean \"loops\"?")]
    [InlineData("<Controller><Clip name='a'/><Clip name='A'/></Controller>", "There are two clips \"A\".")]
    [InlineData("<Controller><Clip name='apear' then='normal'/><Clip name='norml'/></Controller>", "\"apear\" leads to \"normal\", which is not there. Did you mean \"norml\"?")]
    [InlineData("<Controller><Clip name='a'><Scale keys='0: one'/></Clip></Controller>", "keys: \"one\" should be 1 to 3 numbers.")]
    [InlineData("<Controller><Clip name='a'><Scale keys='0: 1 BakcOut'/></Clip></Controller>", "keys: \"BakcOut\" is not known. Did you mean \"BackOut\"?")]
    [InlineData("<Controller><Clip name='a'><Move keys='1: 0 0; 0.5: 1 1'/></Clip></Controller>", "keys: 0.5 comes after 1.")]
    [InlineData("<Controller><Clip name='a' length='1'><Call at='2' function='F'/></Clip></Controller>", "\"a\" ends at 1 s, but something in it happens at 2 s.")]
    [InlineData("<Controller like='Animations/Nothing'/>", "There is no controller \"Animations/Nothing\" to be like.")]
    public void A_fault_is_told_with_its_line(string text, string message)
    {
        content.Write("motion/Animations/Wrong.xml", "\n" + text);
        Assert.Equal($"content/motion/Animations/Wrong.xml(2): error: {message}", content.TryBuild(new MotionStep()).Errors.First().ToString());
    }

    [Fact]
    public void A_figure_is_cut_from_its_drawing_and_stands_where_it_was_drawn()
    {
        content.Write("motion/Animations/Man.svg", """
            <svg xmlns="http://www.w3.org/2000/svg" width="100" height="200">
              <g id="body"><rect x="30" y="100" width="40" height="100"/></g>
              <g id="head"><rect x="40" y="50" width="20" height="50"/></g>
              <g id="head.hat"><rect x="40" y="30" width="20" height="20"/></g>
            </svg>
            """);
        content.Write("motion/Animations/Man.xml", """
            <Rig origin="50 200">
              <Bone name="body" at="50 150"><Bone name="head" at="50 100"/></Bone>
              <Part name="head.hat" skin="winter"/>
              <Clip name="nod"><Turn of="head" keys="0: 0; 1: 10"/></Clip>
            </Rig>
            """);

        var man = Load<Rig>("Animations/Man");

        Assert.Equal(["body", "head", "head.hat"], man.Slots.Select(slot => slot.Name));
        Assert.Equal([new Vector2(0, 50), new(0, 50)], man.Bones.Select(bone => bone.Place));
        var hat = man.Slots[2];
        Assert.Equal((1, new Vector2(0, 60), "winter", new Vector2(22, 22)), (hat.Bone, hat.Place, hat.Skin, hat.Sprite.Size));
        Assert.Equal(1, man.Find("nod")?.Length);

        content.Write("motion/Animations/Man.xml", "<Rig>\n<Bone name='body'/><Bone name='haed'/></Rig>");
        Assert.EndsWith("The part \"head\" hangs on no bone. Did you mean \"haed\"?", content.TryBuild(new MotionStep()).Errors[^1].ToString());
    }

    T Load<T>(string path) where T : class
    {
        content.Build(new MotionStep());
        return content.Load().Load<T>(path)!;
    }
}
