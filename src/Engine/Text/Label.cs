using System.Numerics;

namespace Willowmend.Engine;

/// <summary>
/// Shows text in its rectangle. Tags change parts of it, see <see cref="TextMarkup"/>. The text can be measured as soon
/// as it is set; one that changes in every frame costs no memory when it is set from letters or a number.
/// </summary>
public sealed class Label : Graphic, IMeasured, IUiHandler
{
    static readonly Vector2 endless = new(float.PositiveInfinity);

    readonly TextLayout layout = new(name => Runtime.Current.Assets.Sprite(name));
    readonly Listeners<string> linkClicked = new();
    char[] letters = [];
    int length;
    string? text = "";
    Font? font;
    TextStyle style = TextStyle.Plain;
    TextOptions options = new(Font.Boxes, 28);
    Color builtColor = Color.White;
    Vector2? fitted;
    bool isRead;
    TextArc? arc;

    /// <summary>Gets the address of a link that the player tapped.</summary>
    public event Action<string> LinkClicked
    {
        add => linkClicked.Add(value);
        remove => linkClicked.Remove(value);
    }

    [Field]
    public string Text
    {
        get => text ??= new(letters, 0, length);
        set
        {
            SetText(value.AsSpan());
            text = value ?? "";
        }
    }

    /// <summary>Null for <see cref="Font.Usual"/>.</summary>
    [Field]
    public Font? Font
    {
        get => font;
        set
        {
            if (font == value)
                return;
            font = value;
            TextChanged();
        }
    }

    /// <summary>Colours, outline and shadow. The label's own colour tints the letters, not what lies behind them.</summary>
    [Field]
    public TextStyle Style
    {
        get => style;
        set
        {
            style = value;
            LookChanged();
        }
    }

    /// <summary>The height of a line, roughly, in canvas units.</summary>
    [Field] public float FontSize { get => options.Size; set => Options = options with { Size = value }; }

    /// <inheritdoc cref="TextOptions.LeastSize"/>
    [Field] public float LeastSize { get => options.LeastSize; set => Options = options with { LeastSize = value }; }

    /// <inheritdoc cref="TextOptions.IsRich"/>
    [Field] public bool IsRich { get => options.IsRich; set => Options = options with { IsRich = value }; }

    /// <inheritdoc cref="TextOptions.Wraps"/>
    [Field] public bool Wraps { get => options.Wraps; set => Options = options with { Wraps = value }; }

    /// <inheritdoc cref="TextOptions.IsCut"/>
    [Field] public bool IsCut { get => options.IsCut; set => Options = options with { IsCut = value }; }

    /// <inheritdoc cref="TextOptions.Align"/>
    [Field] public Vector2 Align { get => options.Align; set => Options = options with { Align = value }; }

    /// <inheritdoc cref="TextOptions.CharacterSpacing"/>
    [Field] public float CharacterSpacing { get => options.CharacterSpacing; set => Options = options with { CharacterSpacing = value }; }

    /// <inheritdoc cref="TextOptions.WordSpacing"/>
    [Field] public float WordSpacing { get => options.WordSpacing; set => Options = options with { WordSpacing = value }; }

    /// <inheritdoc cref="TextOptions.LineSpacing"/>
    [Field] public float LineSpacing { get => options.LineSpacing; set => Options = options with { LineSpacing = value }; }

    /// <inheritdoc cref="TextOptions.ParagraphSpacing"/>
    [Field] public float ParagraphSpacing { get => options.ParagraphSpacing; set => Options = options with { ParagraphSpacing = value }; }

    /// <summary>Puts the letters on a circle around the pivot instead of a line.</summary>
    public TextArc? Arc
    {
        get => arc;
        set
        {
            if (arc == value)
                return;
            arc = value;
            LookChanged();
        }
    }

    /// <summary>The room that the text takes in the rectangle as it is now.</summary>
    public Vector2 TextSize
    {
        get
        {
            Fit(Rect.Size);
            return layout.Extent;
        }
    }

    /// <summary>The lines that the text takes in the rectangle as it is now.</summary>
    public int Lines
    {
        get
        {
            Fit(Rect.Size);
            return layout.Lines;
        }
    }

    /// <summary>The width of the text without wrapping.</summary>
    public float WantedWidth
    {
        get
        {
            Fit(endless);
            return MathF.Ceiling(layout.Extent.X);
        }
    }

    /// <summary>The height of the text in lines of this width.</summary>
    public float WantedHeight(float width)
    {
        Fit(endless with { X = width });
        return MathF.Ceiling(layout.Extent.Y);
    }

    /// <summary>Where a caret stands before the sign at this index of the text, in the object's own space.</summary>
    public (Vector2 At, float Height) CaretAt(int index)
    {
        Settle();
        return layout.CaretAt(index);
    }

    /// <summary>The index of the text whose caret is nearest to a point in the object's own space.</summary>
    public int IndexAt(Vector2 point)
    {
        Settle();
        return layout.IndexAt(point);
    }

    /// <summary>Shows these letters.</summary>
    public void SetText(ReadOnlySpan<char> value)
    {
        if (value.SequenceEqual(letters.AsSpan(0, length)))
            return;
        if (letters.Length < value.Length)
            letters = new char[Math.Max(value.Length, letters.Length * 2)];
        value.CopyTo(letters);
        (length, text) = (value.Length, null);
        TextChanged();
    }

    /// <summary>Shows a number or another value, with English separators.</summary>
    public void SetText<T>(T value, ReadOnlySpan<char> format = default) where T : ISpanFormattable
    {
        Span<char> room = stackalloc char[64];
        if (value.TryFormat(room, out var used, format, System.Globalization.CultureInfo.InvariantCulture))
            SetText(room[..used]);
        else
            Text = value.ToString(format.ToString(), System.Globalization.CultureInfo.InvariantCulture);
    }

    protected override Color Tint => Color.White.WithAlpha(Color.A);

    protected override void ColorChanged()
    {
        if (Color.WithAlpha(1) != builtColor)
            LookChanged();
    }

    protected override void Build(Shape shape)
    {
        builtColor = Color.WithAlpha(1);
        Settle();
        LetterShape.Add(shape, layout.Signs, style, builtColor, arc);
    }

    bool IUiHandler.Takes(UiEventKind kind)
    {
        if (kind != UiEventKind.Click || linkClicked.Count == 0)
            return false;
        Settle();
        return layout.HasLinks;
    }

    void IUiHandler.Take(UiEvent happened)
    {
        if (Rect.TryLocalPoint(happened.WorldPoint, out var point) && layout.LinkAt(point) is { } target)
            linkClicked.Call(target);
    }

    TextOptions Options
    {
        set
        {
            if (options == value)
                return;
            options = value;
            TextChanged();
        }
    }

    void TextChanged()
    {
        isRead = false;
        Changed();
    }

    void Settle()
    {
        Fit(Rect.Size);
        layout.Place(Rect.Local);
    }

    void Fit(Vector2 room)
    {
        var used = font ?? Font.Usual;
        if (!isRead || options.Font != used)
        {
            options = options with { Font = used };
            layout.Read(letters.AsSpan(0, length), options);
            (isRead, fitted) = (true, null);
        }
        if (fitted == room)
            return;
        fitted = room;
        layout.Fit(room);
    }
}
