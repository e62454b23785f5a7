/*
 * Plots each value of Ease as a row of dots in a grid of five columns, with its name below. Beside
 * each curve a ball moves up and down by the same ease, so its height can be compared with the
 * dots.
 */
namespace Willowmend.Desktop.Gallery;

/// <summary>The curve of every ease, from its start at the lower left, with a ball that moves by it.</summary>
sealed class EasePage : GalleryPage
{
    const int Columns = 5;
    const int Dots = 36;
    const float Size = 96;

    public override string Name => "eases";

    protected override void Build(SceneObject page)
    {
        var eases = Enum.GetValues<Ease>();
        for (var i = 0; i < eases.Length; i++)
        {
            // For i = 7 this gives x = 2 * 150 - 350 = -50 and y = 560 - 168 = 392.
            var place = new SceneObject($"{eases[i]}", Runtime.Current.Interface.Root)
            {
                Layer = Interface.Layer,
                LocalPosition = new(i % Columns * 150 - 350, 560 - i / Columns * 168, 0),
            };
            // Runs up to and including Dots, so that both ends, At(0) and At(1), are drawn.
            for (var dot = 0; dot <= Dots; dot++)
                Dot(place, 5, "#5B3A29").LocalPosition = new(dot * Size / Dots, eases[i].At((float)dot / Dots) * Size, 0);
            var ball = Dot(place, 18, "#F2453D");
            ball.LocalPosition = new(Size + 14, 0, 0);
            ball.MoveYTo(Size, 1.4f).Ease(eases[i]).Swing();

            var name = new SceneObject("Name", place) { Layer = Interface.Layer, LocalPosition = new(Size / 2, -24, 0) }.Add<Label>();
            name.Text = $"{eases[i]}";
            name.FontSize = 20;
            name.Rect.Size = new(140, 26);
        }
    }

    static SceneObject Dot(SceneObject place, float size, string color)
    {
        var dot = new SceneObject("Dot", place) { Layer = Interface.Layer }.Add<Image>();
        dot.Sprite = Runtime.Current.Assets.Sprite("EffectAtlas/Dot");
        dot.Color = Color.Parse(color);
        dot.Rect.Size = new(size);
        return dot.Object;
    }
}
