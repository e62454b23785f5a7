namespace Willowmend.Desktop.Gallery;

/// <summary>The three at home, each doing what everybody can.</summary>
sealed class FigurePage : GalleryPage
{
    static readonly string[] figures = ["Robin", "Oona", "Biscuit"];
    static readonly string[] clips = ["idle", "walk", "talk", "cheer"];

    public override string Name => "figures";

    protected override void Build(SceneObject page)
    {
        for (var row = 0; row < figures.Length; row++)
            for (var column = 0; column < clips.Length; column++)
            {
                var place = new SceneObject(figures[row], page) { LocalPosition = new(column * 1.85f - 2.78f, 2.9f - row * 3.6f, 0), LocalScale = new(0.72f) };
                var puppet = place.Add<Puppet>();
                puppet.Rig = Runtime.Current.Assets.Load<Rig>($"Animations/Figures/{figures[row]}");
                puppet.Play(clips[column], loops: true);
            }
    }
}
