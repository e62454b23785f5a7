/// <summary>A tube of the coin clock with what it gives.</summary>
public class CoinRushTaskItem : Component
{
    CoinRushTaskConfig tube = null!;

    /// <param name="done">The coins that are in it.</param>
    public void Init(CoinRushTaskConfig shown, int done)
    {
        tube = shown;
        Part("Normal/Slider/Text").Get<Label>()!.Text = $"{Utils.FormatNumber(done)}/{Utils.FormatNumber(tube.Coin)}";
        Part("Normal/Slider").Get<Slider>()!.Value = (float)done / tube.Coin;
        EventWindow.Show(Part("Normal/RewardIcon"), new(tube.RewardId[0], tube.RewardNum[0]));
    }

    /// <summary>A full one keeps its coins, and shows a tick in place of what it gave.</summary>
    public void RefreshView(bool isFull) => (Part("Normal").ActiveSelf, Part("Complete").ActiveSelf) = (!isFull, isFull);

    /// <summary>What the tube gave, which the player has already, flies to where it is kept.</summary>
    public void Fly()
    {
        foreach (var reward in ResData.ListOf(tube.RewardId, tube.RewardNum))
            FlyGameObjectManager.Instance.FlyReward(reward, Part("Normal/RewardIcon").Position);
    }

    SceneObject Part(string path) => Object.NeededPart(path, nameof(CoinRushTaskItem))!;
}
