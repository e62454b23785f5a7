/*
 * Checks the window and view systems with made-up windows, real frames and a simulated hand. The
 * test class is itself the asset source: Load hands the same small template to each name it knows,
 * and nothing to others. Windows, views and callbacks write into the static story, which the tests
 * compare with what should have happened. As story is shared by all tests, the constructor empties
 * it before each one.
 */
namespace TMatch.Tests.Windows;

public sealed class WindowTests : RuntimeTest, IAssetSource
{
    static readonly HashSet<string> templates = new(StringComparer.OrdinalIgnoreCase) { "Whole", "One", "Two", "Popup", "Utils/UIMask" };
    static readonly List<string> story = [];

    public WindowTests()
    {
        story.Clear();
        Runtime.Assets.Add(this);
    }

    static UIManager Manager => UIManager.Instance;

    Hand Hand => field ??= new(Runtime);

    [Fact]
    public void A_full_screen_window_pauses_once_and_goes_on_when_the_last_one_over_it_is_closed()
    {
        Manager.OpenWindow<Whole>("Whole");
        Manager.OpenWindow<One>("One");
        Manager.OpenWindow<Two>("Two");
        Manager.CloseWindow<Two>(destroy: true);
        // Going on is not reported at once but in a later frame, so frames must pass before story
        // is compared.
        Frames(2);
        Assert.Equal(["Whole pauses"], story);
        Manager.CloseWindow<One>(destroy: true);
        Frames(2);
        Assert.Equal(["Whole pauses", "Whole goes on"], story);

        // One that is covered again in the same frame does not go on.
        Manager.OpenWindow<One>("One");
        Manager.CloseWindow<One>(destroy: true);
        Manager.OpenWindow<Two>("Two");
        Frames(2);
        // Two entries were there before, and One adds a pause. With no "goes on" in between, the
        // fourth can only be the pause for Two.
        Assert.Equal(4, story.Count);
    }

    [Fact]
    public void Windows_keep_their_turn_while_they_are_hidden_and_the_top_one_gets_the_back_key()
    {
        var (one, two) = (Manager.OpenWindow<One>("One")!, Manager.OpenWindow<Two>("Two")!);
        Assert.Equal((501, 502), (one.Canvas.Order, two.Canvas.Order));
        // Without destroy the window is only hidden, so the next opening returns the same object.
        // It comes back on top with 502, and the other moves down to 501.
        Manager.CloseWindow<One>();
        Assert.Same(one, Manager.OpenWindow<One>("One"));
        Assert.Equal((502, 501), (one.Canvas.Order, two.Canvas.Order));

        // The mask counts its calls: after two times on and one time off it still blocks the back
        // key, and only the second off lets it through.
        UIMask.Enable(true);
        UIMask.Enable(true);
        UIMask.Enable(false);
        Assert.False(Manager.Back());
        // The manager asks for lessons, which have no templates here.
        Complaints.Clear();
        UIMask.Enable(false);
        Assert.True(Manager.Back());
        Frames(2);
        Assert.Null(Manager.GetOpenedWindow<One>());
        Assert.NotNull(Manager.GetOpenedWindow<Two>());
        two.IsCloseEnable = false;
        // Back reports the key as used even though the window refuses to close.
        Assert.True(Manager.Back());
        Assert.NotNull(Manager.GetOpenedWindow<Two>());
    }

    [Fact]
    public void A_window_without_its_template_opens_nothing_and_a_second_opening_changes_nothing()
    {
        Assert.Null(Manager.OpenWindow<One>("Missing"));
        var one = Manager.OpenWindow<One>("One");
        Assert.Same(one, Manager.OpenWindow<One>("One"));
        Assert.Equal(3, Complaints.Count);
        Complaints.Clear();
    }

    [Fact]
    public void Parts_are_found_by_path_or_name_and_each_bound_button_calls_once()
    {
        UIViewSystem.Instance.Open<Popup>();
        Assert.True(UIViewSystem.Instance.HasPopup());
        var popup = UIViewSystem.Instance.Get<Popup>()!;
        // The bare name finds Deep although it lies inside Panel, while a path with a wrong parent
        // leaves the field null.
        Assert.Equal("Deep", popup.deep.Object.Name);
        Assert.Null(popup.beside);
        Frames(2);
        // A tap this soon after opening does nothing; the same tap half a second later is taken.
        Hand.Tap(popup.deep.Object);
        Assert.Equal(["child opens"], story);
        Hand.Wait(0.5);
        Hand.Tap(popup.deep.Object);
        // Sorting takes the order out of the comparison. What counts is that "pressed" is there
        // once, though both a field and a method are bound to the same button.
        Assert.Equal(["pressed", "child opens"], story.Order().Reverse());

        // A touch on the panel is none beside it.
        Hand.Tap(new Vector2(284, 683));
        Assert.True(UIViewSystem.Instance.HasPopup());
        // This point lies outside the panel, so EmptyCloseAction runs and closes the popup, and
        // its child with it.
        Hand.Tap(new Vector2(30, 30));
        Assert.False(UIViewSystem.Instance.HasPopup());
        Frames(2);
        Assert.Equal("child closes", story[^1]);
    }

    [Fact]
    public void Guarded_buttons_share_their_rest_and_a_long_tap_is_no_click()
    {
        var (left, right) = (Area("left", -100), Area("right", 100));
        ButtonUtils.Add(left.Add<Button>(), () => story.Add("left"), isPlayDefaultAudio: false);
        ButtonUtils.Add(right.Add<Button>(), () => story.Add("right"), isPlayDefaultAudio: false);
        Hand.Tap(left);
        // This tap falls into the rest that the left button has started, so it is lost. After 0.6
        // seconds the right button answers.
        Hand.Tap(right);
        Hand.Wait(0.6);
        Hand.Tap(right);
        Assert.Equal(["left", "right"], story);

        var listener = UGUIEventListener.Get(Area("held", 300));
        (listener.onClick, listener.onLongTap) = (_ => story.Add("click"), (_, _) => story.Add("long"));
        Hand.Press(listener.Object);
        // Holding for thirty frames makes it a long tap, and the release after it must not add a
        // click. Only the separate tap that follows does.
        Hand.WaitFrames(30);
        Hand.Release();
        Hand.Tap(listener.Object);
        Assert.Equal(["long", "click"], story.Skip(2));
    }

    [Fact]
    public void Parts_of_a_window_are_found_by_kind_and_place_and_it_runs_what_it_is_asked_to()
    {
        var widgets = Area("window", 0).Add<UIWidgets>();
        var images = new[] { "upper", "lower" }.Select(name => new SceneObject(name, widgets.Object).Add<Image>()).ToArray();
        // The index counts the images in the order they were added, and one past the last gives
        // null.
        Assert.Equal([.. images, null], new[] { 0, 1, 2 }.Select(widgets.Get<Image>));

        var call = () => story.Add("frame");
        // The same call is registered twice and one unregistering takes away just one of the two.
        // It therefore runs once a frame: two entries after two frames, and none once all are
        // unregistered.
        widgets.RegisterUpdate(call);
        widgets.RegisterUpdate(call);
        widgets.UnregisterUpdate(call);
        Frames(2);
        widgets.UnregisterAllUpdate();
        Frames(2);
        Assert.Equal(2, story.Count);
    }

    [Fact]
    public void What_lies_over_a_button_hands_taps_on_but_no_drags()
    {
        Area("below", 0).Add<Button>().Clicked += () => story.Add("click");
        // The proxy is made after the button in the same place and so lies over it. The tap
        // reaches the button below, but the drag stays with the proxy and leaves no second click.
        var proxy = Area("above", 0).Add<InputProxy>();
        proxy.onBeginDrag = _ => story.Add("drag");
        Hand.Tap(proxy.Object);
        Hand.Drag(proxy.Object, new Vector2(500, 900));
        Assert.Equal(["click", "drag"], story);
    }

    /// <summary>
    /// Anything but a known template gives null, which is how "Missing" fails to open. The tree is
    /// Window, Panel, Deep, with the button 100 to the right of the middle, so that part of the
    /// panel stays free for a tap that hits no button.
    /// </summary>
    object? IAssetSource.Load(Type type, AssetPath path) => type != typeof(Template) || !templates.Contains($"{path}") ? null
        : new Template(Part("Window", Willowmend.Engine.Layout.Size, 0, "Image") with
        {
            Children = [Part("Panel", new(400, 400), 0, "Image") with { Children = [Part("Deep", new(100, 100), 100, "Image", "Button")] }],
        });

    static TemplatePart Part(string name, Vector2 size, float x, params string[] components) => new(name)
    {
        Layer = Interface.Layer,
        Rect = new(new(0.5f), new(0.5f), new(0.5f), new(x, 0), size),
        Components = [.. components.Select(static component => new TemplateComponent(component, []))],
    };

    /// <summary>
    /// Makes a touchable square of 80 by 80, moved sideways by x. Tests that need separate targets
    /// must keep them more than 80 apart.
    /// </summary>
    static SceneObject Area(string name, float x)
    {
        var area = new SceneObject(name, Runtime.Current.Interface.Root) { Layer = Interface.Layer };
        (area.MakeRect().Size, area.LocalPosition) = (new(80, 80), new(x, 0, 0));
        area.Add<TouchArea>();
        return area;
    }

    public class Quiet : UIWindowControllerEx
    {
        /// <summary>
        /// Switches off the default sounds for all windows derived from this one.
        /// </summary>
        protected override void PrivateAwake() => isPlayDefaultOpenAudio = isPlayDefaultCloseAudio = false;
    }

    public sealed class Whole : Quiet
    {
        /// <summary>
        /// Being full screen is what makes this window the one that pauses when others cover it.
        /// </summary>
        public override UIWindowType WindowType => UIWindowType.FullScreen;
        protected override void OnPause(UIWindow fromWindow) => story.Add("Whole pauses");
        protected override void OnResume() => story.Add("Whole goes on");
    }

    public sealed class One : Quiet;

    public sealed class Two : Quiet;

    [AssetAddress("Popup")]
    public sealed class Popup : UIPopup
    {
        [ComponentBinder("Deep")] public Button deep = null!;
        [ComponentBinder("Wrong/Deep")] public Button? beside;

        protected override string OpenAudio => "";
        protected override string CloseAudio => "";
        protected override Action EmptyCloseAction => static () => UIViewSystem.Instance.Close<Popup>();

        protected override void PrivateAwake()
        {
            base.PrivateAwake();
            isPlayDefaultOpenAudio = isPlayDefaultCloseAudio = false;
        }

        protected override void OnViewOpen(UIViewParam? param)
        {
            base.OnViewOpen(param);
            // The child is hung on Panel, so the template must contain a part of that name.
            AddChildView<Child>(Object.Find("Panel")!);
        }

        [ComponentBinder("Deep")] internal void OnDeep() => story.Add("pressed");
    }

    public sealed class Child : UIView
    {
        protected override bool IsChildView => true;
        protected override void OnViewOpen(UIViewParam? param) => story.Add("child opens");

        protected override Task OnViewClose()
        {
            story.Add("child closes");
            return base.OnViewClose();
        }
    }
}
