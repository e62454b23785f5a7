namespace Framework.UI.ScrollView;

/// <summary>Where a new cell hangs, and on which point of itself.</summary>
public record ScrollCellTransformInfo(Vector2 anchorMin, Vector2 anchorMax, Vector2 pivot);

/// <summary>A row of an <see cref="OptimizeScrollView"/>, which shows one thing after the other.</summary>
public class ScrollCell : Component
{
    /// <summary>What it shows now.</summary>
    public int Idx { get; set; }

    /// <summary>For whoever fills the cell.</summary>
    public SceneObject? childObject { get; set; }

    public UiRect thisRectTranform => Object.MakeRect();

    public virtual float GetWidth() => thisRectTranform.SizeDelta.X;
    public virtual float GetHeight() => thisRectTranform.SizeDelta.Y;
    public virtual float GetPosX() => Object.LocalPosition.X;
    public virtual float GetPosY() => Object.LocalPosition.Y;
    public virtual void UpdateContentSize(Vector2 size) => thisRectTranform.SizeDelta = size;
}
