namespace TMatch;

/// <summary>Where lessons point.</summary>
public sealed partial class UITMatchMainController
{
    TMatchBaseItem? _tMatchBaseItem;

    /// <summary>Goes with the thing that <see cref="SetGuideTMItem"/> names.</summary>
    public SceneObject? GuideTipsCenter => FindObj("Root/GuideTipsCenter");

    /// <summary>Around the whole deck.</summary>
    public SceneObject? GuideFrame => FindObj("Root/GuideFrame");

    /// <summary>Below what is wanted.</summary>
    public SceneObject? GuideTips => FindObj("Root/TaskGroup/Task/GuideTips");
    public SceneObject? GuideTips2 => FindObj("Root/TaskGroup/Task/GuideTips2");

    public void SetGuideTMItem(TMatchBaseItem? item) => _tMatchBaseItem = item;

    void FollowThing()
    {
        if (_tMatchBaseItem != null && GuideTipsCenter is { } centre)
            centre.Position = _tMatchBaseItem.ToUIPosition();
    }
}
