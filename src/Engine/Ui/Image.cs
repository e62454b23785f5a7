using System.Numerics;

namespace Willowmend.Engine;

/// <summary>From where a partly filled image grows.</summary>
public enum FillWay { LeftToRight, RightToLeft, BottomToTop, TopToBottom, Clockwise, CounterClockwise }

/// <summary>
/// Shows a sprite in its rectangle, stretched, or in nine slices if the sprite has a border. Without a sprite it is a
/// plain area of its colour.
/// </summary>
public class Image : Graphic, ISpriteHolder, IMeasured
{
    Sprite? sprite;
    Sprite? stateSprite;
    FillWay fillWay;
    float fillAmount = 1;
    bool keepsAspect;

    /// <summary>May be null.</summary>
    [Field]
    public Sprite? Sprite
    {
        get => sprite;
        set
        {
            if (sprite == value)
                return;
            sprite = value;
            Changed();
        }
    }

    [Field]
    public FillWay FillWay
    {
        get => fillWay;
        set { fillWay = value; Changed(); }
    }

    /// <summary>How much of the image is there, from 0 to 1. Straight filling cuts the image, it does not squeeze it.</summary>
    [Field]
    public float FillAmount
    {
        get => fillAmount;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (fillAmount == value)
                return;
            fillAmount = value;
            Changed();
        }
    }

    /// <summary>Shows the whole sprite undistorted in the middle of the rectangle.</summary>
    [Field]
    public bool KeepsAspect
    {
        get => keepsAspect;
        set { keepsAspect = value; Changed(); }
    }

    /// <summary>Is touched only inside the sprite's outline, if it has one, instead of its whole rectangle.</summary>
    [Field] public bool HitsOutline { get; set; }

    float IMeasured.WantedWidth => sprite?.Size.X ?? 0;

    float IMeasured.WantedHeight(float width) => sprite?.Size.Y ?? 0;

    /// <summary>Gives the rectangle the sprite's own size.</summary>
    public void TakeSpriteSize()
    {
        if (sprite != null)
            Rect.Size = sprite.Size;
    }

    protected override bool Contains(Vector2 point)
    {
        if (!base.Contains(point))
            return false;
        if (!HitsOutline || sprite is not { Outline.Length: > 0, Size: { X: > 0, Y: > 0 } size })
            return true;
        var box = Place(sprite);
        return Polygon.Contains(sprite.Outline, (point - box.Min) / box.Size * size - sprite.Pivot * size);
    }

    internal override void ShowState(Color tint, Material? look, Sprite? sprite)
    {
        base.ShowState(tint, look, sprite);
        if (stateSprite == sprite)
            return;
        stateSprite = sprite;
        Changed();
    }

    protected override void Build(Shape shape)
    {
        if (fillAmount == 0)
            return;
        var shown = stateSprite ?? sprite;
        var box = Place(shown);
        if (fillAmount < 1 && fillWay >= FillWay.Clockwise)
        {
            Slices.AddFan(shape, box, shown, fillWay == FillWay.Clockwise ? fillAmount : -fillAmount);
            return;
        }
        var (from, to) = (box.Min, box.Max);
        switch (fillWay)
        {
            case FillWay.LeftToRight: to.X = from.X + box.Size.X * fillAmount; break;
            case FillWay.RightToLeft: from.X = to.X - box.Size.X * fillAmount; break;
            case FillWay.BottomToTop: to.Y = from.Y + box.Size.Y * fillAmount; break;
            case FillWay.TopToBottom: from.Y = to.Y - box.Size.Y * fillAmount; break;
        }
        Slices.Add(shape, box, shown, from, to);
    }

    Box Place(Sprite? shown)
    {
        var box = Rect.Local;
        if (!keepsAspect || shown is not { Size: { X: > 0, Y: > 0 } size })
            return box;
        var scale = MathF.Min(box.Size.X / size.X, box.Size.Y / size.Y);
        return new(box.Centre - size * scale / 2, size * scale);
    }
}
