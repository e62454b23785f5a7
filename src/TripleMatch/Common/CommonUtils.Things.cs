using static Quelmar.Config.TMatch.TMatchConfigManager;

namespace TMatch;

public static partial class CommonUtils
{
    /// <summary>The first colour that a thing of the heap has.</summary>
    public static ItemColor GetItemColor(ItemRow item) => (ItemColor)(1 + Array.IndexOf(
        [item.isRed, item.isPurple, item.isWhite, item.isOrange, item.isYellow, item.isGreen, item.isBrown, item.isBlue, item.isBlack, item.isPink], 1));
}
