/// <summary>The spacings that labels take on with a locale's font.</summary>
public class TextStyleParam
{
    public string Name = "";
    public string MaterialSuffix = "";
    public float CharacterSpacing;
    public float WordSpacing;
    public float LineSpacing;
    public float ParagraphSpacing;

    public void ApplyTo(Label label) =>
        (label.CharacterSpacing, label.WordSpacing, label.LineSpacing, label.ParagraphSpacing) = (CharacterSpacing, WordSpacing, LineSpacing, ParagraphSpacing);
}

/// <summary>The text presets of one locale.</summary>
public class TextStyleSettings
{
    public TextStyleParam[] List = [];
}
