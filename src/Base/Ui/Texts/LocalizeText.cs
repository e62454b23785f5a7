namespace Quelmar;

/// <summary>Shows the text of a key on its object's label, and shows it anew when the language changes.</summary>
public class LocalizeText : Component
{
    Label label = null!;
    object?[] values = [];
    Func<string>? make;

    /// <summary>The one in which it was last shown.</summary>
    string? language;
    bool isBold;
    bool hasOwnFont;

    /// <summary>The key; empty for a text that is shown as it stands.</summary>
    [Field] public string Term { get; set; } = "";

    public Color color
    {
        get => FindLabel().Color;
        set => FindLabel().Color = value;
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

    /// <summary>Shows the text of a key, with values in its places if it has some. What is no key is shown as it stands.</summary>
    public void SetTerm(string term, params object?[] values)
    {
        (Term, this.values, make) = (term, values, null);
        if (term == "")
            SetText("");
        Localize();
    }

    public string GetTerm() => Term;

    /// <summary>Shows a text as it stands, whatever the language.</summary>
    public void SetText(string str) => (FindLabel().Text, Term, make) = (str, "", null);

    /// <summary>Shows a text that is put together anew for every language.</summary>
    public void SetText(Func<string> make)
    {
        (Term, this.make) = ("", make);
        Localize();
    }

    public string GetText() => FindLabel().Text;

    public void Localize()
    {
        language = LocalizationManager.Instance.GetCurrentLocale();
        var shown = FindLabel();
        if (!hasOwnFont)
            shown.Font = isBold ? LocalizationManager.Instance.GetLocaleFont().Bold : LocalizationManager.Instance.GetLocaleFont();
        if (make != null)
            shown.Text = make();
        else if (Term != "")
            shown.Text = TextOfTerm();
    }

    /// <summary>Who is hidden at first hears of a new language only when he shows.</summary>
    protected override void Created()
    {
        LocalizationManager.Instance.Changed.Add(Localize);
        if (language != null && language != LocalizationManager.Instance.GetCurrentLocale())
            Localize();
    }

    protected override void Destroyed() => LocalizationManager.Instance.Changed.Remove(Localize);

    /// <summary>An amount such as "25" or a ready text may stand where a key is expected; what only looks like a key is a mistake.</summary>
    string TextOfTerm()
    {
        var isKey = LocalizationManager.Instance.TryGetLocalizedString(Term, out var text);
        if (!isKey && Term.Contains('_') && !Term.Contains(' '))
            Log.Error($"\"{Object.Path}\" shows the key {Term}, which has no text.");
        return isKey && values.Length > 0 ? LocalizationManager.FormatCSharp(text, values) : text;
    }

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
