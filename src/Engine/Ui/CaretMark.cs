/*
 * Draws either a blinking caret or a selection, depending on whether caret and anchor are the same
 * place in the label's text. On creates the mark below a label, Show sets the places, and Blink is
 * meant to be called again and again to move the time on. Build turns the state into quads, asking
 * the label where its signs stand.
 */
using System.Numerics;

namespace Willowmend.Engine;

/// <summary>Draws caret and selection over the label of a text field.</summary>
sealed class CaretMark : Graphic
{
    const float Thickness = 3;
    const float BlinkSeconds = 0.5f;

    static readonly Color caretColor = Color.Parse("#5B3A29");
    static readonly Color selectionColor = Color.Parse("#3FA9EE66");

    Label label = null!;
    int caret;
    int anchor;
    bool isOn;
    float blink;

    internal static CaretMark On(Label label)
    {
        var thing = new SceneObject("Caret", label.Object);
        // Stands on the label's pivot, so that both share one space.
        var rect = thing.MakeRect();
        (rect.AnchorMin, rect.AnchorMax, rect.AnchoredPosition) = (label.Rect.Pivot, label.Rect.Pivot, Vector2.Zero);
        // Canvas.Hit passes over graphics that catch no touches, so the mark does not keep them
        // from the field.
        var mark = thing.Add<CaretMark>();
        (mark.label, mark.CatchesTouches) = (label, false);
        return mark;
    }

    internal void Show(int caretAt, int anchorAt, bool on)
    {
        caret = caretAt;
        anchor = anchorAt;
        isOn = on;
        // Restarting the cycle makes the caret visible at once after it moves.
        blink = 0;
        Changed();
    }

    internal void Blink(bool on)
    {
        if (on != isOn)
            Show(caret, anchor, on);
        if (!on)
            return;
        var wasVisible = blink < BlinkSeconds;
        // Visible for the first half second of each full one: 0.45 plus 0.1 hides it, 0.95 plus
        // 0.1 wraps to 0.05 and shows it.
        blink = (blink + Time.UnscaledDelta) % (BlinkSeconds * 2);
        if (wasVisible != blink < BlinkSeconds)
            Changed();
    }

    protected override void Build(Shape shape)
    {
        if (!isOn)
            return;
        if (caret != anchor)
            AddSelection(shape);
        else if (blink < BlinkSeconds)
        {
            var (at, height) = label.CaretAt(caret);
            Add(shape, at, at + new Vector2(Thickness, height), caretColor);
        }
    }

    void AddSelection(Shape shape)
    {
        var (from, height) = label.CaretAt(Math.Min(caret, anchor));
        var (to, _) = label.CaretAt(Math.Max(caret, anchor));
        var (left, right) = (label.Rect.Local.Min.X, label.Rect.Local.Max.X);
        if (from.Y == to.Y)
        {
            Add(shape, from, to + new Vector2(0, height), selectionColor);
            return;
        }
        Add(shape, from, new(right, from.Y + height), selectionColor);
        Add(shape, new(left, to.Y + height), new(right, from.Y), selectionColor);
        Add(shape, new(left, to.Y), to + new Vector2(0, height), selectionColor);
    }

    static void Add(Shape shape, Vector2 min, Vector2 max, Color color)
    {
        // Drops the empty band between two adjoining lines.
        if (max.X <= min.X || max.Y <= min.Y)
            return;
        foreach (ref var corner in shape.AddQuad(min, max, Vector2.Zero, Vector2.One, null))
            corner.Color = color.Vector;
    }
}
