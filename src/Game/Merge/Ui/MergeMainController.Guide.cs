/// <summary>What steps of the tutorial need of the merge scene.</summary>
public partial class MergeMainController
{
    /// <summary>The board's rim, which stays lit with it.</summary>
    const float Rim = 44;

    SceneObject? guideMask;

    /// <summary>Darkens all but the board, the currency bar included.</summary>
    public void SetGuideMaskActive(bool isActive)
    {
        if (guideMask == null && !isActive)
            return;
        guideMask ??= FindGuideMask();
        guideMask.ActiveSelf = isActive;
        guideMask.Get<Canvas>()!.Order = (CurrencyGroupManager.Instance.currencyController?.Canvas ?? Canvas).Order + 1;
    }

    SceneObject FindGuideMask()
    {
        var (mask, board) = (GetItem("Root/GuideMask")!, MergeBoard.Object);
        var darkness = new Material("Darkness");
        darkness.Set("_Center", new Vector4(Interface.ToScreen(board.Position) - Layout.Size / 2, 0, 0));
        darkness.Set("_Width", board.Rect!.Width + Rim);
        darkness.Set("_Height", board.Rect.Height + Rim);
        mask.Get<Image>()!.Material = darkness;
        return mask;
    }
}
