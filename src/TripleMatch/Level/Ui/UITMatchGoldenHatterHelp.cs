namespace TMatch;

/// <summary>Explains Biscuit's luck.</summary>
[AssetAddress("TMatch/Prefabs/UILevelPuffHelp")]
public sealed class UITMatchGoldenHatterHelp : UIPopup
{
    protected override Action EmptyCloseAction => Close;

    protected override void OnViewOpen(UIViewParam? param)
    {
        base.OnViewOpen(param);
        LuckBar.Show(GetItem("Root/InsideGroup")!, "InsideGroup");
        SetClickListener("Root/CloseButton", Close);
        SetClickListener("Root/PlayButton", Close);
    }

    static void Close() => UIViewSystem.Instance.Close<UITMatchGoldenHatterHelp>();
}
