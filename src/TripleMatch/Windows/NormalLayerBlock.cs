namespace TMatch;

/// <summary>Keeps touches from all that lies below it. Whoever touches it does not want to wait: what flies arrives.</summary>
[AssetAddress("TMatch/Prefabs/UINormalLayerBlock")]
public sealed class NormalLayerBlock : UIView
{
    protected override void OnViewOpen(UIViewParam? param)
    {
        base.OnViewOpen(param);
        Object.On(UiEventKind.Press, static _ => FlySystem.Instance.CompleteAll());
    }

    protected override void OpenWindowAudio() => isPlayDefaultCloseAudio = false;

    protected override void OnBackButtonCallBack() => FlySystem.Instance.CompleteAll();
}
