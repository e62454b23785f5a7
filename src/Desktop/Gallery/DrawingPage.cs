using System.Numerics;

namespace Willowmend.Desktop.Gallery;

/// <summary>Pictures with tints and effects.</summary>
sealed class DrawingPage : GalleryPage
{
    public override string Name => "drawing";

    protected override void Build(SceneObject page)
    {
        Material?[] materials = [null, new("Grey")];
        for (var i = 0; i < 12; i++)
        {
            var ball = new SceneObject($"Ball {i}", page) { LocalPosition = new(i % 4 * 1.7f - 2.55f, 3 - i / 4 * 1.7f, 0) }.Add<Ball>();
            ball.Material = materials[i % 4 / 2];
            ball.Tint = Color.Mix(Color.White, new(1.3f, 1.1f, 0.6f), i / 12f);
        }
    }

    sealed class Ball : Renderer
    {
        static readonly Texture texture = Paint();

        public Material? Material;
        public Color Tint;

        protected override void Draw(DrawList list)
        {
            const float Radius = 0.75f;
            var corners = list.Add(1, texture, Material);
            for (var i = 0; i < 4; i++)
            {
                var (right, top) = (i is 2 or 3 ? 1 : 0, i is 1 or 2 ? 1 : 0);
                corners[i] = new()
                {
                    Position = Object.Position + new Vector3(right * 2 - 1, top * 2 - 1, 0) * Radius,
                    Uv = new(right, 1 - top),
                    Color = Tint.Vector,
                };
            }
        }

        static Texture Paint()
        {
            const int Size = 128;
            var pixels = new byte[Size * Size * 4];
            for (var i = 0; i < Size * Size; i++)
            {
                var place = new Vector2(i % Size + 0.5f, i / Size + 0.5f) / Size * 2 - Vector2.One;
                var light = 1 - (place - new Vector2(-0.3f, -0.4f)).Length() * 0.6f;
                pixels[i * 4] = (byte)(255 * light);
                pixels[i * 4 + 1] = (byte)(120 * light);
                pixels[i * 4 + 2] = (byte)(60 * light);
                pixels[i * 4 + 3] = (byte)(Math.Clamp((0.97f - place.Length()) * Size / 2, 0, 1) * 255);
            }
            return new("ball", Size, Size, pixels);
        }
    }
}
