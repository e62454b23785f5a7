namespace Willowmend.Engine;

/// <summary>Fades its object and all below it together, and can take touches away from them.</summary>
public sealed class Group : ScopeMaker
{
    float alpha = 1;

    [Field]
    public float Alpha
    {
        get => alpha;
        set
        {
            if (alpha == value)
                return;
            alpha = value;
            Runtime.Current.Stage.Changed();
        }
    }

    /// <summary>Off, widgets inside do not act, though touches still stop at them. They look as before.</summary>
    [Field] public bool Interactable { get; set; } = true;

    /// <summary>Off, touches go through all that lies inside.</summary>
    [Field] public bool BlocksTouches { get; set; } = true;

    internal override Scope Narrow(Scope around) => !IsActive ? around : around with
    {
        Alpha = around.Alpha * Math.Clamp(alpha, 0, 1),
        IsInteractable = around.IsInteractable && Interactable,
        BlocksTouches = around.BlocksTouches && BlocksTouches,
    };
}
