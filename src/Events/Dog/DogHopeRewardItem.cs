/// <summary>A stump on Biscuit's way, with one present or two.</summary>
public class DogHopeRewardItem : Component
{
    public enum RewardStatus { None, Finish, Err }

    public void Init(DogHopeReward stump, RewardStatus status)
    {
        var isPair = stump.RewardId.Length > 1;
        Show("Icon", !isPair, stump, 0);
        Show("Icon1", isPair, stump, 0);
        Show("Icon2", isPair, stump, 1);
        Part("BG").ActiveSelf = !isPair;
        Part("BG2").ActiveSelf = isPair;
        Part("Right").ActiveSelf = status == RewardStatus.Finish && !isPair;
        Part("Right2").ActiveSelf = status == RewardStatus.Finish && isPair;
        Part("Err").ActiveSelf = status == RewardStatus.Err;
    }

    void Show(string name, bool isShown, DogHopeReward stump, int index)
    {
        var icon = Part(name);
        icon.ActiveSelf = isShown;
        if (!isShown)
            return;
        icon.Get<Image>()!.Sprite = UserData.GetResourceIcon(stump.RewardId[index], UserData.ResourceSubType.Reward);
        icon.Find("Text")!.Get<Label>()!.Text = RewardData.AmountText(stump.RewardId[index], stump.RewardNum[index]);
    }

    SceneObject Part(string name) => Object.Find(name)!;
}
