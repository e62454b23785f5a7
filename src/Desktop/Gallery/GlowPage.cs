/*
 * Places lasting effects in two spaces: particles, the star and the coins stand in the world below
 * the page, while the shining button hangs below the interface's root. Build sets them up in one
 * go, and Fly gives a coin its trail, its dust and its path. The private Show loads a particle
 * effect by its path; its parameters tell it apart from the two inherited methods of that name.
 */
using System.Numerics;

namespace Willowmend.Desktop.Gallery;

/// <summary>Effects that last: light rays, a shine over an image, trails behind flying things, confetti.</summary>
sealed class GlowPage : GalleryPage
{
    public override string Name => "glow";

    protected override void Build(SceneObject page)
    {
        Show("Effects/Confetti", page, new(0, -6.5f, 0));

        Show("Effects/LightRays", page, new(0, 2.5f, 0));
        var star = new SceneObject("Star", page) { LocalPosition = new(0, 2.5f, 0), LocalScale = new(5) }.Add<SpriteRenderer>();
        star.Sprite = Runtime.Current.Assets.Sprite("EffectAtlas/GoldStar");

        var button = new SceneObject("Button", Runtime.Current.Interface.Root) { LocalPosition = new(0, -130, 0), Layer = Interface.Layer }.Add<Image>();
        button.Sprite = Runtime.Current.Assets.Sprite("EffectAtlas/Coin");
        button.Rect.Size = new(190);
        button.Object.Add<Shine>().Seconds = 2;

        // The coins start half a unit apart and end at heights -1.8, -0.4 and 1. They take 1.15,
        // 1.27 and 1.39 seconds, so they do not move in step.
        for (var i = 0; i < 3; i++)
            Fly(new SceneObject("Coin", page) { LocalPosition = new(-3, -4.6f + i * 0.5f, 0) }, new(3.2f, -1.8f + i * 1.4f, 0), 1.15f + i * 0.12f);
    }

    static void Fly(SceneObject coin, Vector3 to, float seconds)
    {
        coin.Add<SpriteRenderer>().Sprite = Runtime.Current.Assets.Sprite("EffectAtlas/Coin");
        // Trail and dust are children of the coin, so they travel with it.
        var trail = new SceneObject("Trail", coin).Add<Trail>();
        trail.Sprite = Runtime.Current.Assets.Sprite("EffectAtlas/Trail");
        trail.Color = Color.Parse("#FFD45A");
        trail.Width = 44;
        trail.OwnOrder = -1;
        Show("Effects/TrailDust", coin, default);
        var start = coin.LocalPosition;
        coin.MoveAlong(Curve.Smooth(start, new(0, start.Y - 0.6f, 0), to), seconds).Ease(Ease.QuadInOut).Swing();
    }

    static void Show(string effect, SceneObject at, Vector3 place) =>
        new SceneObject(effect, at) { LocalPosition = place }.Add<Particles>().Effect = Runtime.Current.Assets.Load<ParticleEffect>(effect);
}
