/*
 * Lets one hear the game's audio by button, below a film that starts by itself. Build puts down
 * the background, then the film, the tunes, the sixteen merge tones and the other sounds. The
 * tunes share one looping source, which Switch hands from clip to clip, whereas PutSound makes a
 * source for each sound. Sources belong to the page, buttons and film to the interface's root.
 */
using System.Numerics;

namespace Willowmend.Desktop.Gallery;

/// <summary>The sample film, and every tune and sound at the press of a button.</summary>
sealed class SoundPage : GalleryPage
{
    static readonly (string Name, string Title)[] tunes =
        [("bgm_map1", "The village"), ("bgm_merge", "The merge board"), ("sfx_ASMR_bg", "A makeover")];

    static readonly string[] sounds =
    [
        "button_m", "ui_inferface_open_close", "ui_transition", "error",
        "item_out", "item_bag", "item_use", "item_ready", "item_empty", "item_sell", "bubble_burst", "box_open", "web_tear", "slipt",
        "coin", "gem", "energy", "gem_pay", "arrive", "reward", "reward_open", "level_up", "level_claim", "welcome",
        "room_item_change", "deco_choose", "deco_buy", "deco_build", "deco_done", "ui_area_unlock",
    ];

    public override string Name => "sound";

    protected override void Build(SceneObject page)
    {
        var root = Runtime.Current.Interface.Root;
        Put<Image>(root, 0, 0, 748, 1346).Color = Color.Parse("#FFF8EA");
        PutFilm(root);

        // One source for the three tunes, so that two of them cannot play together.
        var music = page.Add<SoundSource>();
        (music.Group, music.Loop) = ("music", true);
        for (var i = 0; i < tunes.Length; i++)
        {
            // Declared inside the loop, so each button's action keeps its own clip.
            var clip = Runtime.Current.Assets.Load<SoundClip>($"Audios/BGM/{tunes[i].Name}");
            PutButton(root, tunes[i].Title, i * 236 - 236, 226, new(228, 84), "Green", () => Switch(music, clip));
        }
        for (var level = 1; level <= 16; level++)
        {
            // The files count from 1 to 15 and call the last one "max". Eight stand in a line:
            // level 9 begins the second at x -308, y 52.
            var name = level == 16 ? "max" : $"{level}";
            PutSound(page, $"ui_merge_tone_{name}", name, (level - 1) % 8 * 88 - 308, 130 - (level - 1) / 8 * 78, new(84, 74), "Orange");
        }
        // The title comes from the file's name, so "ui_area_unlock" reads "area unlock". Thirty
        // sounds, four in a line, make eight lines, the last at y -586.
        for (var i = 0; i < sounds.Length; i++)
            PutSound(page, sounds[i], sounds[i].Replace("ui_", "").Replace('_', ' '), i % 4 * 176 - 264, -40 - i / 4 * 78, new(172, 74), "Blue");
    }

    static void PutSound(SceneObject page, string name, string title, float x, float y, Vector2 size, string color)
    {
        // With a source of its own, a sound does not cut off another that still plays.
        var source = page.Add<SoundSource>();
        source.Clip = Runtime.Current.Assets.Load<SoundClip>($"Audios/Sounds/sfx_{name}");
        PutButton(Runtime.Current.Interface.Root, title, x, y, size, color, source.Play);
    }

    static void PutFilm(SceneObject root)
    {
        var screen = Put<TextureImage>(root, 0, 466, 640, 360);
        var film = screen.Object.Add<VideoPlayer>();
        film.Clip = Runtime.Current.Assets.Load<VideoClip>("Video/Ferry");
        // Shared by both handlers below: after a failure the film is not started again when its
        // end is reported, which could otherwise go on without end. They are attached before Play
        // so that they miss nothing.
        var isWhole = true;
        film.Failed += _ => isWhole = false;
        film.EndReached += () =>
        {
            film.Stop();
            if (isWhole)
                film.Play();
        };
        film.Play();
        // The image shows the texture into which the player draws.
        screen.Texture = film.Target;
    }

    static void Switch(SoundSource music, SoundClip? clip)
    {
        // Has to be asked before Stop, which ends the playing. Pressing the button of the running
        // tune thus turns it off, and pressing another changes over to that tune.
        var isOn = music.IsPlaying && music.Clip == clip;
        music.Stop();
        music.Clip = clip;
        if (!isOn)
            music.Play();
    }

    static void PutButton(SceneObject root, string title, float x, float y, Vector2 size, string color, Action press)
    {
        var back = Put<Image>(root, x, y, size.X, size.Y);
        back.Sprite = Runtime.Current.Assets.Sprite($"CoomonAtlas/Common_Button_{color}");
        back.Object.Add<Button>().Clicked += press;
        // The label is 13 narrower than the button on either side and sits 4 above its middle.
        var label = Put<Label>(back.Object, 0, 4, size.X - 26, size.Y - 16);
        (label.FontSize, label.LeastSize, label.Text) = (24, 12, title);
        label.Font = Runtime.Current.Assets.Load<Font>("Export/Fonts/En/LocaleFont_En SDF")?.Bold;
        // The style goes by the button's colour, such as "OnGreen"; if there is none, the text is
        // plain.
        label.Style = Runtime.Current.Assets.Load<TextStyle>($"Export/Fonts/Styles/On{color}") ?? TextStyle.Plain;
    }

    /// <summary>
    /// Names the object after the type of its graphic. Position and size are set on the rect that
    /// comes with the graphic.
    /// </summary>
    static T Put<T>(SceneObject parent, float x, float y, float width, float height) where T : Graphic, new()
    {
        var graphic = new SceneObject(typeof(T).Name, parent).Add<T>();
        graphic.Rect.Size = new(width, height);
        graphic.Rect.AnchoredPosition = new(x, y);
        return graphic;
    }
}
