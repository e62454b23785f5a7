/// <summary>The merge scene: the window around the board.</summary>
public class MergeMainController : UIWindowController
{
    static readonly PerRuntime<MergeMainController> instance = new();

    /// <summary>The window of the merge scene; null before it was first opened.</summary>
    public static MergeMainController? Instance => instance.Existing;

    public MergeBoard MergeBoard { get; private set; } = null!;

    protected override void PrivateAwake()
    {
        instance.Existing = this;
        isPlayDefaultAudio = false;
        MergeBoard = GetItem<MergeBoard>("Root/Board");
        MergeBoard.SetBoardID((int)MergeBoardEnum.Main);
    }
}
