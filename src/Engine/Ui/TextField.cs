using System.Globalization;
using System.Numerics;

namespace Willowmend.Engine;

/// <summary>
/// Lets the player write a text. It is shown by a label, which moves within its rectangle so that the caret stays in sight.
/// A touch gives the field the keys, and Enter or the back key takes them away.
/// </summary>
public sealed class TextField : Widget, IKeyTaker
{
    readonly Listeners<string> changed = new();
    readonly Listeners<string> submitted = new();
    string text = "";
    int caret;
    int anchor;
    CaretMark? mark;
    Vector2 home;

    /// <summary>Tells listeners of each change, whoever made it.</summary>
    [Field]
    public string Text
    {
        get => text;
        set
        {
            if (text == value)
                return;
            SetSilently(value);
            changed.Call(text);
        }
    }

    /// <summary>Shows the text; the first label below the object unless set.</summary>
    [Field] public Label? Label { get; set; }

    /// <summary>Shown while the text is empty.</summary>
    [Field] public SceneObject? Placeholder { get; set; }

    /// <summary>The most signs that the player can enter, counted as in <see cref="string.Length"/>; 0 for any number.</summary>
    [Field] public int Limit { get; set; }

    /// <summary>Enter begins a new line instead of submitting the text.</summary>
    [Field] public bool HasLines { get; set; }

    /// <summary>Asked for each UTF-16 sign that the player enters; what it refuses is left out.</summary>
    public Func<char, bool>? Accepts { get; set; }

    /// <summary>The selected part of the text; empty at the caret when nothing is selected.</summary>
    public Range Selection => Math.Min(caret, anchor)..Math.Max(caret, anchor);

    /// <summary>True while the field gets the keys.</summary>
    public bool HasKeys => Runtime.Current.Interface.Selected == Object;

    public event Action<string> Changed
    {
        add => changed.Add(value);
        remove => changed.Remove(value);
    }

    /// <summary>Called with the text when Enter is struck.</summary>
    public event Action<string> Submitted
    {
        add => submitted.Add(value);
        remove => submitted.Remove(value);
    }

    /// <summary>Shows another text without telling anybody. Neither limit nor check applies to what code sets.</summary>
    public void SetSilently(string value)
    {
        text = value ?? "";
        caret = anchor = text.Length;
        Show();
    }

    /// <summary>Gives the field the keys, with the caret behind the text.</summary>
    public void TakeKeys()
    {
        caret = anchor = text.Length;
        Runtime.Current.Interface.Select(Object);
    }

    /// <summary>Chooses a part of the text; the caret stands at its end.</summary>
    public void Select(Range range)
    {
        var (start, length) = range.GetOffsetAndLength(text.Length);
        (anchor, caret) = (start, start + length);
        Show();
    }

    public override bool Takes(UiEventKind kind) => kind switch
    {
        UiEventKind.Select or UiEventKind.Deselect => Interactable,
        UiEventKind.DragBegin or UiEventKind.Drag or UiEventKind.DragEnd => HasKeys,
        _ => base.Takes(kind),
    };

    public override void Take(UiEvent happened)
    {
        base.Take(happened);
        if (happened.Kind is UiEventKind.Press or UiEventKind.Drag && IsUsable && Label.Exists())
        {
            caret = Label.IndexAt(Label.Rect.LocalPoint(happened.Position));
            if (happened.Kind == UiEventKind.Press)
                anchor = caret;
        }
        Show();
    }

    bool IKeyTaker.Take(KeyStroke stroke)
    {
        var before = text;
        switch (stroke.Key)
        {
            case KeyCode.Enter when HasLines:
                Enter("\n");
                break;
            case KeyCode.Enter or KeyCode.Back:
                Runtime.Current.Interface.Select(null);
                if (stroke.Key == KeyCode.Enter)
                    submitted.Call(text);
                return true;
            case KeyCode.Text:
                Enter(stroke.Text ?? "");
                break;
            case KeyCode.Paste:
                Enter(Runtime.Current.Shell.Clipboard);
                break;
            case KeyCode.Cut or KeyCode.Copy when Selection is var part && caret != anchor:
                Runtime.Current.Shell.Clipboard = text[part];
                if (stroke.Key == KeyCode.Cut)
                    Delete(caret);
                break;
            case KeyCode.Backspace:
                Delete(StepFrom(caret, -1));
                break;
            case KeyCode.Delete:
                Delete(StepFrom(caret, 1));
                break;
            case KeyCode.SelectAll:
                (anchor, caret) = (0, text.Length);
                break;
            default:
                Walk(stroke);
                break;
        }
        Show();
        if (text != before)
            changed.Call(text);
        return true;
    }

    protected override void Created() => Show();

    protected override void Updated() => mark?.Blink(HasKeys);

    protected override void Deactivated()
    {
        base.Deactivated();
        if (HasKeys)
            Runtime.Current.Interface.Select(null);
    }

    /// <summary>Puts what the player entered in place of the selection, as far as it is allowed and there is room.</summary>
    void Enter(string entered)
    {
        var (start, length) = Selection.GetOffsetAndLength(text.Length);
        var room = Limit > 0 ? Limit - text.Length + length : int.MaxValue;
        var allowed = new System.Text.StringBuilder();
        foreach (var rune in entered.EnumerateRunes())
        {
            var sign = rune.ToString();
            if (allowed.Length + sign.Length > room)
                break;
            if ((HasLines && rune.Value == '\n' || !System.Text.Rune.IsControl(rune))
                && (Accepts == null || sign.All(Accepts)))
                allowed.Append(sign);
        }
        if (allowed.Length == 0)
            return;
        text = $"{text.AsSpan(0, start)}{allowed}{text.AsSpan(start + length)}";
        caret = anchor = start + allowed.Length;
    }

    /// <summary>Deletes the selection, or what lies between the caret and another place.</summary>
    void Delete(int other)
    {
        if (caret == anchor)
            anchor = other;
        var (start, length) = Selection.GetOffsetAndLength(text.Length);
        text = text.Remove(start, length);
        caret = anchor = start;
    }

    void Walk(KeyStroke stroke)
    {
        var hadSelection = caret != anchor && !stroke.IsSelecting;
        caret = stroke.Key switch
        {
            KeyCode.Left => hadSelection ? Math.Min(caret, anchor) : StepFrom(caret, -1),
            KeyCode.Right => hadSelection ? Math.Max(caret, anchor) : StepFrom(caret, 1),
            KeyCode.Home => 0,
            KeyCode.End => text.Length,
            KeyCode.Up => LineFrom(1),
            KeyCode.Down => LineFrom(-1),
            _ => caret,
        };
        if (!stroke.IsSelecting && stroke.Key != KeyCode.Copy)
            anchor = caret;
    }

    /// <summary>The place one visible sign before or behind another; accents and joined signs count as one.</summary>
    int StepFrom(int place, int direction)
    {
        var (before, at) = (0, 0);
        while (at < place)
            (before, at) = (at, at + StringInfo.GetNextTextElementLength(text, at));
        if (direction < 0)
            return before;
        return at < text.Length ? at + StringInfo.GetNextTextElementLength(text, at) : at;
    }

    int LineFrom(int linesUp)
    {
        if (!HasLines || !Label.Exists())
            return linesUp > 0 ? 0 : text.Length;
        var (at, height) = Label.CaretAt(caret);
        return Label.IndexAt(at + new Vector2(0, height * (linesUp + 0.5f)));
    }

    void Show()
    {
        if (!Label.Exists())
            Label = Object.GetBelow<Label>(hidden: true);
        if (Label == null)
            return;
        if (mark == null)
        {
            home = Label.Rect.AnchoredPosition;
            (Label.IsRich, Label.Wraps) = (false, HasLines);
            mark = CaretMark.On(Label);
        }
        Label.Text = text;
        if (Placeholder.Exists())
            Placeholder.ActiveSelf = text.Length == 0;
        mark.Show(caret, anchor, HasKeys);
        KeepCaretInSight(Label);
    }

    /// <summary>Moves the label within the rectangle that it fills by itself.</summary>
    void KeepCaretInSight(Label shown)
    {
        var rect = shown.Rect;
        var (at, height) = shown.CaretAt(HasKeys ? caret : 0);
        var shift = rect.AnchoredPosition - home;
        var box = rect.Local;
        var (lowest, highest) = (box.Min - at, box.Max - at - new Vector2(0, height));
        shift = Vector2.Min(Vector2.Max(shift, lowest), highest);
        if (shown.TextSize.X <= box.Size.X)
            shift.X = 0;
        if (shown.TextSize.Y <= box.Size.Y)
            shift.Y = 0;
        rect.AnchoredPosition = home + shift;
    }
}
