/// <summary>What lies behind and under the board while an event runs.</summary>
public sealed class BoardScenery : Singleton<BoardScenery>
{
    readonly Dictionary<string, Func<bool>> folders = [];

    /// <summary>The folder whose backgrounds belong there now; null for the usual ones.</summary>
    public string? Current => folders.FirstOrDefault(static folder => folder.Value()).Key;

    /// <param name="folder">
    /// Has a template for each background, called after itself: "Prefabs/Activity/Ferry" has FerryBG, FerryTaskListBG,
    /// FerryBoardBG and FerryBoardMainBG.
    /// </param>
    /// <param name="isOn">Asked whenever the board opens.</param>
    public void Add(string folder, Func<bool> isOn) => folders[folder] = isOn;
}
