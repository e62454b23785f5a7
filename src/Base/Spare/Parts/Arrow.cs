/// <summary>Points at a part of a window from one side, and swings there and back.</summary>
public class Arrow : Component
{
    /// <summary>Where the arrow points.</summary>
    public const int LEFT = 1, RIGHT = 2, UP = 3, DOWN = 4;

    const float Distance = 2, Swing = 0.5f;

    SceneObject? _arrow;

    /// <summary>Points at another part from now on. The scale adds to that of the last call.</summary>
    public void SetTarget(UiRect target, int side, float scale)
    {
        _arrow ??= ResourcesManager.Instance.LoadResource<Template>($"{PathManager.uiPrefabPathUnderExport}/Home/Arrow")!.Make(Object);
        _arrow.KillTweens();
        _arrow.LocalScale *= scale;
        var corners = new Vector3[4];
        target.WorldCorners(corners);
        var at = _arrow.Position = (corners[0] + corners[2]) / 2;
        if (side is < LEFT or > DOWN)
            return;
        var (angle, away) = side switch
        {
            LEFT => (-90f, Vector3.UnitX),
            RIGHT => (90f, -Vector3.UnitX),
            UP => (180f, -Vector3.UnitY),
            _ => (0f, Vector3.UnitY),
        };
        _arrow.LocalAngles = new(0, 0, angle);
        _arrow.Position = at + away * Distance * scale;
        _arrow.MoveToWorld(at + away * (Distance * scale + Swing), 0.5f).Ease(Ease.QuadOut).Swing();
    }
}
