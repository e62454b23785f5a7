namespace Willowmend.Desktop.Gallery;

/// <summary>All scripts, sizes, styles and tags.</summary>
sealed class TextPage : GalleryPage
{
    static readonly (string Language, string Text)[] greetings =
    [
        ("En", "The willow is mended!"), ("De", "Die Weide ist geheilt!"), ("Fr", "Le saule est réparé !"), ("Jp", "柳の木がなおったよ！"),
        ("Zh", "柳树修好了！"), ("Kr", "버드나무를 고쳤어요!"), ("Es", "¡El sauce está curado!"), ("Pt", "O salgueiro está são!"),
        ("Ru", "Ива снова цела!"), ("Tr", "Söğüt ağacı iyileşti!"),
    ];

    static readonly (string Language, string Text, string Colour, string Style)[] buttons =
    [
        ("En", "Collect", "#5CC436", "OnGreen"), ("Fr", "Décorer", "#FF9F3A", "OnOrange"), ("Jp", "あそぶ", "#3FA9EE", "OnBlue"),
        ("Ru", "Удалить", "#F2453D", "OnRed"), ("Zh", "开始游戏", "#C99A62", "OnWood"), ("Kr", "정원 2d 14h", "#7CC453", "OnScene"),
    ];

    static readonly (string Language, string Text)[] paragraphs =
    [
        ("En", "Tap to make garden and kitchen things. <color=#F2453D>Twelve</color> are left, <b>use them well</b>; <s>240</s> <b>120</b> coins, <i>today only</i>. Read <link=https://willowmend.example><u>the story</u></link> of the old mill."),
        ("Jp", "川のほとりの村では、こわれたものが何でもなおりました。「また来てね」と、みんなが言います。"),
        ("Kr", "느린 강가의 작은 마을에서는 망가진 물건을 모두 고칠 수 있어요."),
        ("Zh", "小河边的村子里，坏掉的东西都能修好。村长说：“欢迎回来！”大家都笑了。"),
        ("De", "Beim Uhrmacher ist jede Uhr pünktlich, nur er selbst kommt zu spät."),
        ("Ru", "В деревне у тихой реки чинили всё, что ломалось, и каждый уносил домой целую вещь."),
    ];

    public override string Name => "text";

    protected override void Build(SceneObject page)
    {
        var root = Runtime.Current.Interface.Root;
        Panel(root, 0, 0, 748, 1346, "#FFF8EA");
        for (var i = 0; i < greetings.Length; i++)
            Put(root, greetings[i].Text, i % 2 * 370 - 185, 640 - i / 2 * 38, 360, 40, 26, greetings[i].Language);
        ShowSizes(root);
        ShowStyles(root);
        ShowParagraphs(root);
        ShowFitting(root);
        ShowBackgrounds(root);
        Put(root, "Round and round", 300, 350, 300, 60, 22).Object.Add<CircleText>().radius = 56;
    }

    static void ShowSizes(SceneObject root)
    {
        var left = -364f;
        foreach (var size in new[] { 14, 18, 24, 32, 44, 60, 84, 120 })
        {
            var label = Put(root, "Ag", left + 100, 390, 200, 140, size);
            label.Align = new(0, 0.35f);
            left += label.TextSize.X + 16;
        }
    }

    static void ShowStyles(SceneObject root)
    {
        for (var i = 0; i < buttons.Length; i++)
        {
            var (language, text, colour, style) = buttons[i];
            var (x, y) = (i % 3 * 244 - 244, 268 - i / 3 * 92);
            Panel(root, x, y, 230, 80, colour);
            Put(root, text, x, y, 220, 80, 42, language, style, isBold: true);
        }
        Panel(root, 0, 66, 718, 116, "#5CC436");
        Put(root, "Play 12,480", 0, 66, 700, 116, 96, style: "OnGreen", isBold: true);
    }

    static void ShowParagraphs(SceneObject root)
    {
        Span<float> tops = [0, 0];
        for (var i = 0; i < paragraphs.Length; i++)
        {
            var label = Put(root, paragraphs[i].Text, i % 2 * 370 - 185, 0, 344, 0, 23, paragraphs[i].Language, "OnCreamSoft");
            label.Rect.Height = label.WantedHeight(344);
            label.Rect.AnchoredPosition = label.Rect.AnchoredPosition with { Y = tops[i % 2] - label.Rect.Height / 2 };
            tops[i % 2] -= label.Rect.Height + 6;
        }
    }

    static void ShowFitting(SceneObject root)
    {
        Put(root, "English, Deutsch, Français, 日本語, 中文, 한국어, Español, Português, Русский, Türkçe", 0, -385, 700, 70, 26);
        for (var i = 0; i < 3; i++)
            Panel(root, i * 240 - 240, -456, 228, 56, "#F3DCAE");
        Put(root, "This text shrinks until it fits", -240, -456, 216, 50, 34).LeastSize = 10;
        var cut = Put(root, "This one ends in dots", 0, -456, 216, 50, 28);
        (cut.IsCut, cut.Wraps) = (true, false);
        Put(root, "<mspace=17>11:41:17</mspace>", 240, -456, 216, 50, 30);
    }

    static void ShowBackgrounds(SceneObject root)
    {
        Panel(root, -185, -580, 350, 160, "#8ED8F0");
        Panel(root, 185, -580, 350, 160, "#3B2418");
        Put(root, "Half faded", -185, -545, 340, 70, 56, style: "OnWood", isBold: true).Color = Color.White.WithAlpha(0.5f);
        Put(root, "Turned", -185, -615, 340, 70, 48, style: "OnScene", isBold: true).Object.LocalAngles = new(0, 0, 8);
        Put(root, "Small text stays legible, even at fourteen. 小さな字も読めます。小字也清楚。Мелкий текст тоже виден.", 185, -545, 330, 70, 14, style: "");
        Put(root, "Golden", 185, -618, 340, 70, 56, style: "OnWood", isBold: true).Color = Color.Parse("#FFD23F");
    }

    static Label Put(SceneObject root, string text, float x, float y, float width, float height, float size, string language = "En", string style = "OnCream", bool isBold = false)
    {
        var assets = Runtime.Current.Assets;
        var label = new SceneObject("Label", root).Add<Label>();
        label.Rect.Size = new(width, height);
        label.Rect.AnchoredPosition = new(x, y);
        label.Font = assets.Load<Font>($"Export/Fonts/{language}/LocaleFont_{language} SDF");
        if (isBold)
            label.Font = label.Font?.Bold;
        if (style != "")
            label.Style = assets.Load<TextStyle>($"Export/Fonts/Styles/{style}") ?? TextStyle.Plain;
        label.FontSize = size;
        label.Text = text;
        return label;
    }

    static void Panel(SceneObject root, float x, float y, float width, float height, string colour)
    {
        var image = new SceneObject("Panel", root).Add<Image>();
        image.Rect.Size = new(width, height);
        image.Rect.AnchoredPosition = new(x, y);
        image.Color = Color.Parse(colour);
    }
}
