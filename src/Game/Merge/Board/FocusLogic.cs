/// <summary>The frame around the chosen cell; a grey one for things that go no further.</summary>
public class FocusLogic : Component
{
    SceneObject styleNormal = null!, styleGray = null!;

    public void Focus(Vector3 position, bool isMax)
    {
        Object.LocalPosition = position;
        Object.ActiveSelf = true;
        (styleNormal.ActiveSelf, styleGray.ActiveSelf) = (!isMax, isMax);
        Object.Get<Animator>()?.Play("appear");
    }

    public void Hide() => Object.ActiveSelf = false;

    protected override void Created() => (styleNormal, styleGray) = (Object.Find("Style")!, Object.Find("StyleGray")!);
}
