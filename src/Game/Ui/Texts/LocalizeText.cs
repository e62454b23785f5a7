namespace Quelmar;

/// <summary>Shows the text of a key on its object's label, and shows it anew when the language changes.</summary>
public class LocalizeText : Component
{
    Label label = null!;
    object?[] values = [];
    bool isBold;
    bool hasOwnFont;

    /// <summary>The key; empty for a text that is shown as it stands.</summary>
    [Field] public string Term { get; set; } = "";

    public Color color
    {
        get => label.Color;
        set => label.Color = value;
    }

    /// <summary>Lets every label on an object and below it follow the player's language; a text that is a key shows what the key stands for.</summary>
    public static void AddBelow(SceneObject top)
    {
        foreach (var label in top.GetAllBelow<Label>(hidden: true))
        {
            if (label.Object.Get<LocalizeText>() != null)
                continue;
            var text = label.Object.Add<LocalizeText>();
            text.Term = LocalizationManager.Instance.TryGetLocalizedString(label.Text, out _) ? label.Text : "";
            text.Localize();
        }
    }

    /// <summary>Shows the text of a key, with values in its places if it has some.</summary>
    public void SetTerm(string term, params object?[] values)
    {
        (Term, this.values) = (term, values);
        Localize();
    }

    public string GetTerm() => Term;

    /// <summary>Shows a text as it stands. Unless the key is forgotten, it comes back with the next language.</summary>
    public void SetText(string str, bool clearTerm = true)
    {
        FindLabel().Text = str;
        if (clearTerm)
            Term = "";
    }

    public string GetText() => FindLabel().Text;

    public void Localize()
    {
        var shown = FindLabel();
        if (!hasOwnFont)
            shown.Font = isBold ? LocalizationManager.Instance.GetLocaleFont().Bold : LocalizationManager.Instance.GetLocaleFont();
        if (Term == "")
            return;
        // An amount such as "25" may stand where a key is expected.
        var isKey = LocalizationManager.Instance.TryGetLocalizedString(Term, out var text);
        shown.Text = isKey && values.Length > 0 ? LocalizationManager.FormatCSharp(text, values) : text;
    }

    protected override void Created() => LocalizationManager.Instance.Changed.Add(Localize);
    protected override void Destroyed() => LocalizationManager.Instance.Changed.Remove(Localize);

    Label FindLabel()
    {
        if (label != null)
            return label;
        label = Object.GetOrAdd<Label>();
        isBold = label.Font == Font.Usual.Bold;
        hasOwnFont = label.Font != null && !isBold && label.Font != Font.Usual;
        return label;
    }
}
