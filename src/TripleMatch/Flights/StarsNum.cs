/*
 * Shows the star count of CurrencyModel; ResBar does the listening and counting, and this class
 * tells it which resource and item type matter.
 */
namespace TMatch;

/// <summary>Stars that an older save holds.</summary>
public sealed class StarsNum : ResBar
{
    protected override int CurrentCount => CurrencyModel.Instance.GetRes(ResourceId.TMStar);

    public static SceneObject? GetTopView => TopViewOf<StarsNum>();

    protected override bool TypeTest(ResourceId resId) => resId == ResourceId.TMStar;
    protected override bool IsGoalOf(ItemType type) => type == ItemType.TMStar;
}
