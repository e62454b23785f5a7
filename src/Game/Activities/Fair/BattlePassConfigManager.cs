namespace Activity.BattlePass.Model;

/// <summary>The tables of the season, which come with its announcement.</summary>
public class BattlePassConfigManager : Singleton<BattlePassConfigManager>
{
    public TableBattlePassConfig? Settings { get; private set; }

    /// <summary>The levels, the first one first.</summary>
    public IReadOnlyList<TableBattlePassReward> Levels { get; private set; } = [];
    public IReadOnlyList<TableBattlePassTask> Tasks { get; private set; } = [];

    /// <summary>Takes the tables of a season. Damaged ones raise a <see cref="FormatException"/> and change nothing.</summary>
    public void InitFromServerData(string configJson)
    {
        var document = new TableDocument(configJson);
        var (settings, levels, tasks) = (document.Rows<TableBattlePassConfig>("battlepassconfig"),
            document.Rows<TableBattlePassReward>("battlepassreward"), document.Rows<TableBattlePassTask>("battlepasstask"));
        (Settings, Levels, Tasks) = (settings?.FirstOrDefault(), levels ?? [], tasks ?? []);
    }

    public List<TableBattlePassTask> GetTasksByDifficulty(DifficultyType difficulty) => [.. Tasks.Where(row => row.difficulty == (int)difficulty)];
    public TableBattlePassTask? GetTaskConfig(int id) => Tasks.FirstOrDefault(row => row.id == id);
}
