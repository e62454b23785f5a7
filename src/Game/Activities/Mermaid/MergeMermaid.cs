/// <summary>The mermaid on the table over the board, with the pearls that the player has.</summary>
public class MergeMermaid : MergeEventTile
{
    const int FromBoard = 2;

    static MermaidModel Model => MermaidModel.Instance;

    protected override string LeftTime => Model.GetActivityLeftTimeString();

    public override void InitUI() => ShowScore(Model.GetScore());

    /// <summary>Counts up to the pearls that the player has now.</summary>
    public void SetText(int oldValue)
    {
        PlayHappy();
        Tweens.Count(oldValue, Model.GetScore(), 1, ShowScore).Of(this);
    }

    protected override void Open() => UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupMermaidMain, FromBoard);

    protected override void RefreshCountDown()
    {
        if (!Model.IsOpened())
            return;
        base.RefreshCountDown();
        Part("RedPoint").ActiveSelf = Model.IsCanClaim();
    }

    void ShowScore(long score) => Part<Label>("Text").Text = $"{score}";
}
