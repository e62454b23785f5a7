using System.Numerics;
using Willowmend.ContentBuilder.Art;

namespace Willowmend.ContentBuilder.Tests;

public sealed class BodyTests : RuntimeTest
{
    readonly TestContent content = new("""
        <Bundles engine="1.0.0">
          <BuiltIn folders="Settings versionfile" />
          <Group name="LocalSpriteAtlas" update="whole" folders="SpriteAtlas Bodies" />
        </Bundles>
        """);

    public override void Dispose()
    {
        base.Dispose();
        content.Dispose();
    }

    /// <summary>A disc with a hole and a thin wire beside it, 160 units wide.</summary>
    [Fact]
    public void A_body_has_the_holes_and_thin_parts_of_its_picture_and_few_corners()
    {
        content.Write("theme.xml", "<Theme />");
        content.Write("art/buoy.svg", """
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 160 160">
              <path fill="red" fill-rule="evenodd" d="M70 10a60 60 0 1 0 0.1 0zM70 50a20 20 0 1 1 -0.1 0z" />
              <path fill="red" d="M128 68h28v5h-28z" />
            </svg>
            """);
        content.Write("art/things.xml", """<Sprites atlas="Things"><Sprite name="Buoy" picture="buoy.svg" body="0.5" /></Sprites>""");
        content.Build(new ArtStep());
        var mesh = content.Load().Load<Mesh>(Mesh.PathOf("Things", "Buoy"))!;
        var body = new SceneObject("buoy").Add<MeshRenderer>();
        body.Mesh = mesh;

        Closed.Check(mesh);
        Assert.InRange(mesh.Corners.ToArray().Distinct().Count(), 40, 140);
        Assert.Equal(0.25f, Rises(30, 70) ?? 0, 0.02f);
        Assert.InRange(Rises(13, 70) ?? 0, 0.03f, 0.15f);
        Assert.InRange(Rises(145, 70) ?? 0, 0.02f, 0.12f);
        Assert.Null(Rises(70, 70));
        Assert.Null(Rises(145, 80));

        // How far the front stands before the middle, at a point that is told from the picture's upper left.
        float? Rises(float x, float y) => 10 - body.DistanceAlong(new(new((x - 80) / 100, (80 - y) / 100, -10), Vector3.UnitZ));
    }
}
