/*
 * Shows nine effects in rows, with the same effect at a different age in each of the four columns.
 * Build empties the particles and lets them restart on a timer whose first delay depends on the
 * column. The ages are right one second after the page is built, which is the inherited value of
 * Settles.
 */
namespace Willowmend.Desktop.Gallery;

/// <summary>The short effects of the board, each at four moments of its life.</summary>
sealed class ParticlePage : GalleryPage
{
    const float Period = 2;

    static readonly string[] names = ["Open", "ComboMerge1", "ComboMerge2", "ComboMerge3", "ComboMerge4", "BubbleBurst", "CoinSparkle", "Smoke", "Stars"];
    static readonly float[] moments = [0.05f, 0.15f, 0.3f, 0.5f];

    public override string Name => "particles";

    protected override void Build(SceneObject page)
    {
        // At depth 1 the board is farther from the camera than the effects at 0. Its size is that
        // of the layout, turned into world units.
        var board = new SceneObject("Board", page) { LocalPosition = new(0, 0, 1) }.Add<SpriteRenderer>();
        board.Sprite = Runtime.Current.Assets.Sprite("CoomonAtlas/White");
        board.Size = Layout.Size / Sprite.UnitsPerWorldUnit;
        board.Color = Color.Parse("#F9E8C6");
        for (var row = 0; row < names.Length; row++)
            for (var column = 0; column < moments.Length; column++)
            {
                var spot = new SceneObject(names[row], page) { LocalPosition = new(column * 1.85f - 2.78f, 5.9f - row * 1.47f, 0), LocalScale = new(0.62f) };
                var particles = spot.Add<Particles>();
                particles.Effect = Runtime.Current.Assets.Load<ParticleEffect>($"Effects/{names[row]}");
                // Empty until the first restart, which comes at one second less the moment: 0.05
                // starts at 0.95, 0.5 starts at 0.5.
                particles.Clear();
                // Pictures are taken after a second.
                particles.Repeat("again", 1 - moments[column], Period, particles.Restart);
            }
    }
}
