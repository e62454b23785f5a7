using System.Numerics;

namespace Willowmend.Desktop.Gallery;

/// <summary>Two thousand sprites on the move, to measure what they cost.</summary>
static class Swarm
{
    const int Count = 2000;

    public static void Show()
    {
        new SceneObject("Camera") { LocalPosition = new(0, 0, -10) }.Add<Camera>().Background = Color.Parse("#8ED8F0");
        var sprites = SamplePictures.All;
        for (var i = 0; i < Count; i++)
        {
            var flyer = new SceneObject("Flyer").Add<Flyer>();
            flyer.Phase = i * 2.399963f;
            flyer.Object.Add<SpriteRenderer>().Sprite = sprites[i % sprites.Count];
        }
    }

    sealed class Flyer : Component
    {
        public float Phase;

        protected override void Updated()
        {
            var angle = Phase + (float)Time.Seconds * 0.3f;
            var radius = 1 + Phase % 5.5f;
            Object.LocalPosition = new(MathF.Cos(angle) * radius * 0.55f, MathF.Sin(angle * 1.1f) * radius, 0);
        }
    }
}
