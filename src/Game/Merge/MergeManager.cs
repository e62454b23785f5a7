using ZorvanSDK.Storage;

/// <summary>The model of the merge board, which lives in the save.</summary>
public class MergeManager : Manager<MergeManager>
{
    const int MainBoard = 0;

    static StorageMergeBoard Board
    {
        get
        {
            var boards = StorageManager.Instance.GetStorage<StorageGame>().MergeBoards;
            if (!boards.TryGetValue(MainBoard, out var board))
                boards.Add(MainBoard, board = new StorageMergeBoard());
            return board;
        }
    }

    /// <summary>Puts so many things into the reward box: in front if asked to, and always so from some player level on.</summary>
    public void AddRewardItem(int id, int count, bool inFirst = false)
    {
        var rewards = Board.Rewards;
        inFirst |= ExperenceModel.Instance.GetLevel() >= GlobalConfigManager.Instance.GetNumValue("reward_infirst_level");
        for (var i = 0; i < count; i++)
            rewards.Insert(inFirst ? 0 : rewards.Count, new StorageMergeItem { Id = id, State = 1 });
    }

    public int GetRewardCount() => Board.Rewards.Count;
}
