/*
 * Fills the page with a grid of puppets that loop their clips, a line of the grid for each entry
 * of the table. Build walks the table, loads the rig by the figure's name and starts the clip at
 * once. A new clip or figure therefore needs an entry and no other code.
 */
namespace Willowmend.Desktop.Gallery;

/// <summary>The three at home: what everybody can do, and what each does while nothing happens.</summary>
sealed class FigurePage : GalleryPage
{
    static readonly (string Figure, string[] Clips)[] rows =
    [
        ("Robin", ["idle", "walk", "talk", "cheer"]),
        ("Oona", ["idle", "walk", "talk", "cheer"]),
        ("Oona", ["hello", "think", "notes", "telescope"]),
        ("Biscuit", ["idle", "walk", "talk", "cheer"]),
        ("Biscuit", ["idle3", "idle4"]),
    ];

    public override string Name => "figures";

    protected override void Build(SceneObject page)
    {
        for (var row = 0; row < rows.Length; row++)
            for (var column = 0; column < rows[row].Clips.Length; column++)
            {
                // Four columns stand at -2.78, -0.93, 0.92 and 2.77, so they are centred; five
                // rows go from 4 down to -6.4.
                var place = new SceneObject(rows[row].Figure, page)
                {
                    LocalPosition = new(column * 1.85f - 2.78f, 4 - row * 2.6f, 0),
                    LocalScale = new(0.7f),
                };
                var puppet = place.Add<Puppet>();
                puppet.Rig = Runtime.Current.Assets.Load<Rig>($"Animations/Figures/{rows[row].Figure}");
                puppet.Play(rows[row].Clips[column], loops: true);
            }
    }
}
