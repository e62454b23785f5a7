namespace TMatch;

/// <summary>Keeps touches from all that lies below it. Whoever touches it does not want to wait: what flies arrives at once.</summary>
[AssetAddress("TMatch/Prefabs/UINormalLayerBlock")]
public sealed class NormalLayerBlock : UIView
{
    protected override void OnViewOpen(UIViewParam? param)
    {
        base.OnViewOpen(param);
        isPlayDefaultOpenAudio = isPlayDefaultCloseAudio = false;
        Object.On(UiEventKind.Press, static _ => LobbyTaskSystem.Instance.Skip());
    }

    protected override void OnBackButtonCallBack() => LobbyTaskSystem.Instance.Skip();
}
