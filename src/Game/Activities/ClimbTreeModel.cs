/// <summary>The monkey in the tree.</summary>
public class ClimbTreeModel : ActivityEntityBase<ClimbTreeModel>
{
    /// <summary>Notices when the event begins and ends.</summary>
    public void UpdateTime() { }

    /// <summary>What the player has earned and not taken.</summary>
    public List<ResData> GetCurrentUnCollectRewards() => [];
}
