/// <summary>
/// A button of the village that leads to a feature. It is there while the feature is, and looks once a second what to tell.
/// The buttons stand with their features.
/// </summary>
public abstract class Aux_ItemBase : Component
{
    const float SecondsBetweenLooks = 1;

    readonly EventListeners events = new();
    SceneObject redPoint = null!;
    string name = "";

    /// <summary>Put away with others behind a button that brings them back.</summary>
    public bool IsFolded { get; set; }

    /// <summary>Whether the player can use the feature now, also while its button is folded.</summary>
    public abstract bool IsOpen { get; }

    /// <summary>Something waits there for the player.</summary>
    public bool HasNews => IsOpen && News > 0;

    /// <summary>What takes turns with its name below the button, such as the time that is left.</summary>
    protected virtual string? Label => null;

    /// <summary>How many things wait there for the player.</summary>
    protected virtual int News => 0;

    /// <summary>Writes their number into the red dot.</summary>
    protected virtual bool CountsNews => false;

    /// <summary>Comes back by itself when the feature opens again; others wait until all buttons are looked after.</summary>
    protected virtual bool LooksWhileHidden => false;

    /// <summary>Shows what there is to tell now.</summary>
    public void UpdateUI()
    {
        Object.ActiveSelf = !IsFolded && IsOpen;
        if (!Object.ActiveSelf)
            return;
        var text = Label;
        if (text != null || name != "")
            ShowBelow(text);
        var news = News;
        redPoint.ActiveSelf = news > 0;
        if (CountsNews && news > 0)
            redPoint.Find("Label")!.Get<Label>()!.Text = $"{news}";
    }

    protected abstract void OnButtonClick();

    protected override void Created()
    {
        redPoint = Object.Find("RedPoint")!;
        Object.Get<Button>()!.Clicked += OnButtonClick;
        Repeat(nameof(UpdateUI), SecondsBetweenLooks, SecondsBetweenLooks, () =>
        {
            if (LooksWhileHidden || Object.ActiveSelf)
                UpdateUI();
        });
    }

    protected override void Destroyed() => events.Clear();

    void ShowBelow(string? text)
    {
        var shown = Object.Find("Text")!.GetOrAdd<LocalizeText>();
        if (shown.GetTerm() != "")
            name = shown.GetTerm();
        if (text != null && Turns.IsForClock)
            shown.SetText(text);
        else
            shown.SetTerm(name);
    }

    /// <summary>Looks at once when this happens.</summary>
    protected void LookAfter(string happening) => events.Add(happening, _ => UpdateUI());

    /// <summary>Opens a window with the sound of a button.</summary>
    protected static void Open(string window, params object?[] arguments)
    {
        AudioManager.Instance.PlaySound(UISoundConst.Click);
        UIManager.Instance.OpenHomeWindow(window, arguments);
    }
}
