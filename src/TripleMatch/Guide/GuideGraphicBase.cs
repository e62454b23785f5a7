namespace OutsideGuide;

/// <summary>Base of what a lesson shows.</summary>
public abstract class GuideGraphicBase : Component
{
    public virtual bool IsShow() => Object.ActiveSelf;
    public virtual void Show() => Object.ActiveSelf = true;
    public virtual void Hide() => Object.ActiveSelf = false;
}
