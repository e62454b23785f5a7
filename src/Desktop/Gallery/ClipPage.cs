namespace Willowmend.Desktop.Gallery;

/// <summary>Clips of the board and of windows, a row each, from their first moment to their last.</summary>
sealed class ClipPage : GalleryPage
{
    const int Moments = 9;

    static readonly (string Controller, string Clip)[] rows =
    [
        ("Window", "appear"), ("Window", "disappear"), ("RewardWindow", "appear"), ("RewardWindow", "appearCommon02"),
        ("Part", "appear"), ("Part", "click"), ("Part", "shake"),
        ("Merge/Item", "click"), ("Merge/Item", "object_shake"), ("Merge/Item", "object_appear"), ("Merge/Item", "hideAnim"),
        ("Merge/Item", "object_output"), ("Merge/Box", "appear"), ("Merge/Bubble", "disappear_over"), ("Merge/Focus", "appear"),
    ];

    public override string Name => "clips";

    protected override void Build(SceneObject page)
    {
        for (var row = 0; row < rows.Length; row++)
            for (var moment = 0; moment < Moments; moment++)
            {
                var place = new SceneObject("Place", page) { LocalPosition = new(moment * 0.82f - 3.3f, 6.2f - row * 0.88f, 0), LocalScale = new(0.62f) };
                var thing = new SceneObject("Thing", place);
                // One picture stands for whatever the clip moves: a window's panel, an item's picture or the object itself.
                var icon = new SceneObject(rows[row].Controller.Contains("Window") ? "Root" : "Icon", thing).Add<SpriteRenderer>();
                icon.Sprite = Runtime.Current.Assets.Sprite(rows[row].Controller == "Window" ? "CoomonAtlas/Panel" : "MergeIconAtlas/LockBox1");
                icon.Size = new(0.9f);
                var animator = thing.Add<Animator>();
                animator.Controller = Runtime.Current.Assets.Load<Controller>($"Animations/{rows[row].Controller}");
                animator.IsPaused = true;
                animator.Play(rows[row].Clip, (float)moment / (Moments - 1));
            }
    }
}
