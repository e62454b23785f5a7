/*
 * Loads the engine with many moving sprites and many labels at once. Show builds the whole scene
 * in one go and keeps no reference to it. From then on the components do the work: a Flyer moves
 * its sprite in each update, and a Counter rewrites its label.
 */
namespace Willowmend.Desktop.Gallery;

/// <summary>Two thousand sprites on the move with two hundred labels, some of them counting, to measure what they cost.</summary>
static class Swarm
{
    const int Count = 2000;
    const int Labels = 200;
    const int LabelsInRow = 10;
    const int Counting = 20;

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
        for (var i = 0; i < Labels; i++)
        {
            var label = new SceneObject("Label", Runtime.Current.Interface.Root).Add<Label>();
            // Ten columns and twenty rows, centred: x from -333 to 333, y from -627 to 627.
            label.Rect.AnchoredPosition = new(i % LabelsInRow * 74 - 333, i / LabelsInRow * 66 - 627);
            label.Style = new() { OutlineWidth = 0.08f };
            label.FontSize = 22;
            label.SetText(i * 60, "N0");
            if (i < Counting)
                label.Object.Add<Counter>();
        }
    }

    sealed class Counter : Component
    {
        /// <summary>
        /// The frame number differs each time, so the text has to be laid out anew.
        /// </summary>
        protected override void Updated() => Object.Get<Label>()!.SetText(Time.Frame, "N0");
    }

    sealed class Flyer : Component
    {
        public float Phase;

        protected override void Updated()
        {
            var angle = Phase + (float)Time.Seconds * 0.3f;
            // From 1 to just under 6.5. Phase does not change after Show sets it, so a flyer keeps
            // its radius.
            var radius = 1 + Phase % 5.5f;
            // The height runs a tenth faster than the width, so a path does not close after one
            // turn. The factor 0.55 keeps x within about 3.6.
            Object.LocalPosition = new(MathF.Cos(angle) * radius * 0.55f, MathF.Sin(angle * 1.1f) * radius, 0);
        }
    }
}
