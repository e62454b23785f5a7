using System.Numerics;

namespace Willowmend.Engine;

/// <summary>
/// Something the player acts on. While it is pressed, or cannot be used, it shows that by a tint, a material, another
/// sprite or a scale.
/// </summary>
public abstract class Widget : Component, IUiHandler
{
    static readonly Material grey = new("Grey");

    bool interactable = true;
    bool isPressed;
    bool isUnderFinger;
    double deafUntil;
    Vector3? shrunk;

    /// <summary>Off, it shows that it cannot be used, and ignores the player. To be deaf for a moment only, <see cref="Rest"/>.</summary>
    [Field]
    public bool Interactable
    {
        get => interactable;
        set
        {
            if (interactable == value)
                return;
            interactable = value;
            ShowState();
        }
    }

    /// <summary>The graphic whose sprite changes; the first one on or below the object unless set. Tint and material change on all.</summary>
    [Field] public Graphic? Face { get; set; }

    [Field] public Color PressedTint { get; set; } = Color.White;
    [Field] public Color DisabledTint { get; set; } = new(1.1f, 1.1f, 1.1f);

    /// <summary>Takes the colours out unless set to something else; null to keep the usual material.</summary>
    [Field] public Material? DisabledMaterial { get; set; } = grey;

    /// <summary>Null to keep the usual sprite.</summary>
    [Field] public Sprite? PressedSprite { get; set; }

    /// <inheritdoc cref="PressedSprite"/>
    [Field] public Sprite? DisabledSprite { get; set; }

    /// <summary>How much of its size the object keeps while it is pressed.</summary>
    [Field] public float PressedScale { get; set; } = 1;

    /// <summary>True when neither the widget, nor a group around it, nor a moment's rest keeps the player from using it.</summary>
    public bool IsUsable => IsActive
        && interactable
        && Time.RealSeconds >= deafUntil
        && Scope.Of(Object).IsInteractable;

    /// <summary>Ignores the player for a while of real seconds, without looking different.</summary>
    public void Rest(float seconds) => deafUntil = Time.RealSeconds + seconds;

    public virtual bool Takes(UiEventKind kind) => kind is UiEventKind.Press or UiEventKind.Release or UiEventKind.Enter or UiEventKind.Exit;

    public virtual void Take(UiEvent happened)
    {
        switch (happened.Kind)
        {
            case UiEventKind.Press:
                (isPressed, isUnderFinger) = (IsUsable, true);
                break;
            case UiEventKind.Release:
                isPressed = false;
                break;
            case UiEventKind.Enter:
                isUnderFinger = true;
                break;
            case UiEventKind.Exit:
                isUnderFinger = false;
                break;
        }
        ShowState();
    }

    protected override void Activated() => ShowState();

    protected override void Deactivated()
    {
        (isPressed, isUnderFinger) = (false, false);
        ShowState();
    }

    void ShowState()
    {
        var looksPressed = interactable && isPressed && isUnderFinger;
        if (!Face.Exists())
            Face = Object.GetBelow<Graphic>(hidden: true);
        var (tint, look, sprite) = (Color.White, default(Material), default(Sprite));
        if (!interactable)
            (tint, look, sprite) = (DisabledTint, DisabledMaterial, DisabledSprite);
        else if (looksPressed)
            (tint, sprite) = (PressedTint, PressedSprite);
        Show(Object, tint, look, sprite);
        Shrink(looksPressed);
    }

    /// <summary>Changes all graphics down to the next widget, which has a look of its own.</summary>
    void Show(SceneObject thing, Color tint, Material? look, Sprite? sprite)
    {
        foreach (var component in thing.ComponentArray)
            if (component is Graphic graphic)
                graphic.ShowState(tint, look, graphic == Face ? sprite : null);
        foreach (var child in thing.ChildList)
            if (child.Get<Widget>() == null)
                Show(child, tint, look, sprite);
    }

    /// <summary>Scales the object while it is pressed. Whoever scales it meanwhile has the last word.</summary>
    void Shrink(bool on)
    {
        if (on && shrunk == null && PressedScale != 1)
        {
            Object.LocalScale *= PressedScale;
            shrunk = Object.LocalScale;
        }
        if (on || shrunk == null)
            return;
        if (Object.LocalScale == shrunk)
            Object.LocalScale /= PressedScale;
        shrunk = null;
    }
}
