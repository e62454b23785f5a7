using System.Text.Json;
using System.Text.Json.Serialization;

namespace Willowmend.Testers;

/// <summary>
/// Lets orders follow one another many times over and writes down which ones came, to be studied outside the game. It plays in
/// a copy of the game, so the player's own save stays as it is.
/// </summary>
public sealed class SimulateTaskManager : Manager<SimulateTaskManager>
{
    public int SimulateTimes = 5;
    public int SimulateTaskCount = 200;

    static TaskModuleManager Orders => TaskModuleManager.Instance;

    /// <summary>Writes the orders of all runs into a new file, and answers which.</summary>
    public string SimulateAndSave()
    {
        var save = StorageManager.Instance.ToJson();
        var orders = new GameCopy(Runtime.Current, save).Run(() => Enumerable.Range(0, Math.Max(0, SimulateTimes)).SelectMany(_ => SimulateOnce(save)).ToList());
        var folder = Runtime.Current.DataFolder ?? Path.GetTempPath();
        var file = Enumerable.Range(0, int.MaxValue).Select(n => Path.Combine(folder, $"TaskSimulateLogOut{n}.txt")).First(static path => !File.Exists(path));
        File.WriteAllText(file, JsonSerializer.Serialize(orders));
        Log.Info($"File written to: {file}");
        return file;
    }

    /// <summary>A run: fills orders at random until so many new ones have come.</summary>
    List<SimpleTaskStruct> SimulateOnce(string save)
    {
        GameCopy.Read(save);
        foreach (var guest in Orders.CurTaskList.Where(static order => (TaskModuleManager.TaskType)order.Type is TaskModuleManager.TaskType.Special or TaskModuleManager.TaskType.Seal).ToList())
            Orders.CurTaskList.Remove(guest);
        var made = new List<SimpleTaskStruct>();
        while (made.Count < SimulateTaskCount && FindTask() is { } order)
            made.AddRange((Orders.CompleteTask(order) ?? []).Select(static next => new SimpleTaskStruct(next)));
        return made[..Math.Min(made.Count, Math.Max(0, SimulateTaskCount))];
    }

    static StorageTaskItem? FindTask() => CommonUtils.RandomPickOne(Orders.CurTaskList);

    /// <summary>An order as the file has it.</summary>
    public sealed class SimpleTaskStruct(StorageTaskItem s)
    {
        [JsonInclude] public string OrgId = $"{s.OrgId}";
        [JsonInclude] public string RewardTypes = string.Join(',', s.RewardTypes);
        [JsonInclude] public string RewardNums = string.Join(',', s.RewardNums);
        [JsonInclude] public string ItemIds = string.Join(',', s.ItemIds);
    }
}
