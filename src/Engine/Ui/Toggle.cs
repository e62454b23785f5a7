namespace Willowmend.Engine;

/// <summary>A switch that a click turns over.</summary>
public sealed class Toggle : Widget
{
    readonly Listeners<bool> changed = new();
    bool isOn;
    SceneObject? mark;
    ToggleGroup? group;

    /// <summary>Tells listeners of each change, whoever made it.</summary>
    [Field]
    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value)
                return;
            SetSilently(value);
            changed.Call(value);
        }
    }

    /// <summary>Shown while the toggle is on.</summary>
    [Field]
    public SceneObject? Mark
    {
        get => mark;
        set { mark = value; ShowMark(); }
    }

    /// <summary>Lets only one of its toggles be on.</summary>
    [Field]
    public ToggleGroup? Group
    {
        get => group;
        set
        {
            group?.Members.Remove(this);
            group = value;
            group?.Members.Add(this);
        }
    }

    public event Action<bool> Changed
    {
        add => changed.Add(value);
        remove => changed.Remove(value);
    }

    /// <inheritdoc cref="Button.KeepListeners"/>
    public void KeepListeners() => changed.KeepThese();

    /// <inheritdoc cref="Button.RemoveListeners"/>
    public void RemoveListeners() => changed.Clear();

    /// <summary>Changes the state without telling anybody but the other toggles of the group, which go off.</summary>
    public void SetSilently(bool on)
    {
        isOn = on;
        ShowMark();
        if (on)
            group?.TurnOffOthers(this);
    }

    public override bool Takes(UiEventKind kind) => kind is UiEventKind.Click || base.Takes(kind);

    public override void Take(UiEvent happened)
    {
        if (happened.Kind != UiEventKind.Click)
            base.Take(happened);
        else if (IsUsable && !(isOn && group is { MayBeEmpty: false }))
            IsOn = !isOn;
    }

    protected override void Activated()
    {
        base.Activated();
        ShowMark();
    }

    protected override void Destroyed() => group?.Members.Remove(this);

    void ShowMark()
    {
        if (mark.Exists())
            mark.ActiveSelf = isOn;
    }
}
