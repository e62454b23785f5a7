/// <summary>The monkey says goodbye himself, and hands over what he did not get to throw down.</summary>
public class UIPopupClimbTreeEndController : UIPopupActivityUnCollectRewardController, ISampled
{
    public static new void OpenSample() => CommonRewardManager.Instance.PopActivityUnCollectReward(
        [new(201, 25), new(101, 5), new(50001, 1)], new(ItemChangeReason.MonkeyReward), closed: null, taken: null, UINameConst.UIPopupClimbTreeEnd);
}
