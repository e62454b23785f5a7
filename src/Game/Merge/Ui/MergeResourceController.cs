/// <summary>The pointer to where a wanted thing comes from.</summary>
public class MergeResourceController : UIWindowController
{
    protected override void PrivateAwake() => isPlayDefaultAudio = false;
}
