/// <summary>Lets what the player gets float up from a place, one thing after the other.</summary>
public class RewardTipsManager : Manager<RewardTipsManager>
{
    /// <summary>
    /// Seconds from the start of one tip to the start of the next. Tips overlap if their clip runs
    /// longer than this.
    /// </summary>
    const float Gap = 0.5f;
    const string TipPath = "Prefabs/Common/PopRewardTips";

    public void ShowRewardTips(Vector3 position, IReadOnlyList<ResData> resDatas) => StartRoutine(Steps(position, resDatas, null));

    /// <summary>Gives the things as well, before anything is shown.</summary>
    public void ShowRewardTipsAndUpdateRes(Vector3 position, IReadOnlyList<ResData> resDatas, GameBIManager.ItemChangeReasonArgs _bi, Action? onEnd = null)
    {
        // The whole list is added to the wallet before the routine starts, so the amounts don't
        // depend on how far the tips get.
        foreach (var reward in resDatas)
            UserData.Instance.AddRes(reward, _bi);
        StartRoutine(Steps(position, resDatas, onEnd));
    }

    public void ShowRewardTip(Vector3 position, int rewardID, int rewardCount)
    {
        // Without the prefab nothing is shown, but Steps still waits its gap and goes on to the
        // next reward.
        if (ResourcesManager.Instance.LoadResource<Template>(TipPath)?.Make(UIRoot.Instance.mUIRoot) is not { } tip)
            return;
        tip.Position = position;
        // The tip gets its own Destroy as the end call and so removes itself once its clip is
        // over.
        tip.GetOrAdd<PopRewardTips>().PlayAnim(rewardID, rewardCount, tip.Destroy);
    }

    IEnumerator Steps(Vector3 position, IReadOnlyList<ResData> resDatas, Action? onEnd)
    {
        foreach (var reward in resDatas)
        {
            ShowRewardTip(position, reward.id, reward.count);
            yield return Wait.Seconds(Gap);
        }
        // Comes one gap after the last tip starts, whether or not its clip has ended: three
        // rewards take 1.5 seconds, an empty list waits for nothing.
        onEnd?.Invoke();
    }
}

/// <summary>A thing and how many of it, seen for a moment.</summary>
public class PopRewardTips : Component
{
    public void PlayAnim(int rewardID, int rewardCount, Action endCall)
    {
        // The prefab must have both Root/Reward/Image and Root/Reward/Text, or this throws.
        Object.Find("Root/Reward/Image")!.Get<Image>()!.Sprite = UserData.GetResourceIcon(rewardID, UserData.ResourceSubType.Reward);
        Object.Find("Root/Reward/Text")!.Get<Label>()!.Text = "+" + Utils.FormatNumber(rewardCount);
        StartRoutine(Steps());

        IEnumerator Steps()
        {
            yield return Object.Get<Animator>()?.Play(UIAnimationConst.Appear);
            endCall();
        }
    }
}
