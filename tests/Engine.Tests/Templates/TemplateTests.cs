/*
 * Checks how templates become objects, and how an object already in use is brought up to a newer
 * template. Part builds the trees in short form, and Make turns them into SceneObjects whose
 * components get their fields from text. Such text may name other parts, assets or shaders, which
 * are looked up on the way. Fruit and Tabs are a small asset source and a component made for these
 * tests, and what cannot be found ends up in Complaints.
 */
using System.Numerics;

namespace Willowmend.Engine.Tests.Templates;

public sealed class TemplateTests : RuntimeTest
{
    /// <summary>
    /// Each part is 100 by 100 and hangs on its parent's middle, with x as its shift to the right.
    /// Fields are pairs of name and text, as the component has yet to read them.
    /// </summary>
    static TemplatePart Part(string name, float x = 0, TemplatePart[]? children = null, params (string Class, (string, string)[] Fields)[] components) => new(name)
    {
        Rect = new(new(0.5f), new(0.5f), new(0.5f), new(x, 0), new Vector2(100)),
        Components = [.. components.Select(component => new TemplateComponent(component.Class, component.Fields))],
        Children = children ?? [],
    };

    [Fact]
    public void An_object_takes_over_what_its_template_says_anew_and_keeps_what_the_game_did()
    {
        var older = new Template(Part("Window", 0,
        [
            Part("Name", 10, null, ("Label", [("Text", "Old"), ("FontSize", "20")])),
            Part("Bar", 0, [Part("Fill")], ("Slider", [("Fill", "Fill")])),
            Part("Gone"),
        ]));
        // Against the older one, Bar and Name change places, Bar moves and gains a Knob, the text
        // is new, Gone is missing and Added has come. FontSize and the place of Name stay the
        // same, which matters for what may be overwritten.
        var newer = new Template(Part("Window", 0,
        [
            Part("Bar", 50, [Part("Fill"), Part("Knob")], ("Slider", [("Fill", "Fill"), ("Handle", "Knob")])),
            Part("Name", 10, null, ("Label", [("Text", "New"), ("FontSize", "20")])),
            Part("Added", 0, null, ("Button", [("PressedScale", "0.5")])),
        ]));
        var window = older.Make();
        var (name, bar) = (window.Find("Name")!, window.Find("Bar")!);
        // From here to the Row, the game makes changes of its own that the update has to respect.
        name.Rect!.AnchoredPosition = new(10, 70);
        name.Get<Label>()!.FontSize = 33;
        bar.Get<Slider>()!.Value = 0.25f;
        var row = new SceneObject("Row", window);

        newer.Update(window);
        Runtime.Frame();

        // The template's parts come first in their new order, as the same objects as before, and
        // what the game added follows them.
        Assert.Equal([bar, name, window.Find("Added")!, row], window.Children);
        // Text differs between the templates and is taken over. FontSize is 20 in both, so the
        // game's 33 stays, and so does the place it chose.
        Assert.Equal(("New", 33, new Vector2(10, 70)), (name.Get<Label>()!.Text, name.Get<Label>()!.FontSize, name.Rect.AnchoredPosition));
        Assert.Equal((50, 0.25f), (bar.Rect!.AnchoredPosition.X, bar.Get<Slider>()!.Value));
        // The name in the field has to lead to this window's own Knob, which did not exist before
        // the update.
        Assert.Same(bar.Find("Knob"), bar.Get<Slider>()!.Handle);
        Assert.Equal((true, 0.5f), (window.Find("Added")!.IsActive, window.Find("Added")!.Get<Button>()!.PressedScale));
        // The window now belongs to the newer template.
        Assert.Same(newer, window.Template);
    }

    [Fact]
    public void Fields_may_name_several_parts_and_a_shader()
    {
        // Templates name components by text, so the class has to be known before Make meets
        // "Tabs".
        ComponentKind.Register<Tabs>();
        var template = new Template(Part("Window", 0,
        [
            Part("Tabs", 0, [Part("A", 0, null, ("Image", [("Material", "Grey")])), Part("B", 0, null, ("Image", []))], ("Tabs", [("Faces", "A; B; C"), ("Pages", "/Page; .")])),
            Part("Page"),
        ]));
        var window = template.Make();
        var tabs = window.Find("Tabs")!.Get<Tabs>()!;
        // Plain names are looked for below the part itself. C does not exist and is left out,
        // without a gap or null in its place.
        Assert.Equal(["A", "B"], tabs.Faces.Select(face => face.Object.Name));
        // A leading slash starts at the template's root, and a dot means the part that holds the
        // component.
        Assert.Equal([window.Find("Page")!, tabs.Object], tabs.Pages);
        Assert.Equal("Grey", tabs.Faces[0].Material!.Shader);
        Assert.Contains("\"C\" as its Faces", Assert.Single(Complaints));
        Complaints.Clear();
    }

    [Fact]
    public void The_order_of_fields_in_a_template_does_not_matter()
    {
        // Value stands before the Maximum that makes room for it, and still may not be cut down.
        var bar = new Template(Part("Bar", 0, null, ("Slider", [("Value", "7"), ("Maximum", "10")]))).Make();
        Assert.Equal(7, bar.Get<Slider>()!.Value);
    }

    [Fact]
    public void What_is_built_long_before_it_is_seen_leaves_its_pictures_off_the_graphics_card()
    {
        var wanted = new List<string>();
        Runtime.Assets.Add(new Fruit(Runtime.Assets));
        Runtime.Assets.TextureWanted = texture => wanted.Add(texture.Name);
        var template = new Template(Part("Box", 0, null, ("Image", [("Sprite", "Fruit/Apple")])));

        template.Build(isSeenSoon: false);
        Assert.Equal("Apple", template.Make().Get<Image>()!.Sprite!.Name);
        // Neither building nor making asked for the texture, though the sprite is already there.
        Assert.Empty(wanted);

        template.Want(Runtime.Assets);
        // The texture is asked for, not the sprite, and just once.
        Assert.Equal(["Fruit"], wanted);
    }

    /// <summary>Has an atlas with one sprite, and its texture.</summary>
    sealed class Fruit(AssetLibrary library) : IAssetSource
    {
        static readonly AssetPath page = AssetPath.Parse("Fruit");

        /// <summary>
        /// The atlas gets its texture through the library, which comes back here with the other
        /// type. Anything else is answered with null.
        /// </summary>
        public object? Load(Type type, AssetPath path) =>
            type == typeof(Texture) ? new Texture("Fruit", 1, 1, new byte[4])
            : type == typeof(SpriteAtlas) ? new SpriteAtlas("Fruit", [new() { Name = "Apple", Texture = (Texture)library.Load(typeof(Texture), page)!, Pixels = default }])
            : null;
    }

    sealed class Tabs : Component
    {
        /// <summary>
        /// The same kind of text fills an array of components here and a list of objects below: for
        /// Image, the component on the named part is taken.
        /// </summary>
        [Field] public Image[] Faces { get; set; } = [];
        [Field] public List<SceneObject> Pages { get; set; } = [];
    }
}
