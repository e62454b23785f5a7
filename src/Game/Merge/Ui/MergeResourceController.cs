/// <summary>The pointer to where a wanted thing comes from.</summary>
public class MergeResourceController : UIWindowController, ISampled
{
    protected override void PrivateAwake() => isPlayDefaultAudio = false;

    public static void OpenSample() => MergePromptManager.Instance.ShowPrompt(default, 1);
}
