/// <summary>Foam that wipes the screen; its template moves by itself.</summary>
public class UIGameFinishController : UIWindowController
{
    public override bool OnBack() => true;

    protected override void PrivateAwake() => isPlayDefaultAudio = false;
}
