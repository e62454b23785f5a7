namespace Framework.UI.ScrollView;

/// <summary>A cell that grows as it nears the middle of a <see cref="CircleListView"/>.</summary>
public class CircleListCell : ScrollCell
{
    SceneObject? _scaleTrans;

    /// <summary>Names what is scaled. Without it the cell stays as it is.</summary>
    public virtual void SetScaleTransform(SceneObject thing) => _scaleTrans = thing;

    public virtual void SetScale(float x, float y, float z) => _scaleTrans?.LocalScale = new(x, y, z);

    /// <summary>
    /// Takes the selected scale within a quarter of its own length from the marker, and the other one where both only touch.
    /// </summary>
    /// <param name="away">How far its middle is from the marker's.</param>
    public virtual void UpdateScaleTrans(float away, float length, float markerLength, float selected, float unselected)
    {
        var (near, far) = (length / 4, (length + markerLength) / 2);
        var scale = float.Lerp(selected, unselected, Math.Clamp((away - near) / (far - near), 0, 1));
        SetScale(scale, scale, scale);
    }
}

/// <summary>Makes the cells of a <see cref="CircleListView"/>.</summary>
public class CircleListDataSource : ScrollDataSource
{
    public CircleListDataSource(bool isCircle) => IsNeedCircle = isCircle;

    public override ScrollCell CreateCellAtInfo(ScrollCellTransformInfo? info) => Make<CircleListCell>(info);
}
