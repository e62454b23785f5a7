using System.Text.Json;

namespace Willowmend.Testers;

/// <summary>A button of the panel. What is written in its two fields goes along; what it finds out goes to the log.</summary>
public sealed record DebugCfg(string TitleStr, Action<string, string> ClickCallBack)
{
    /// <summary>The program ends with it, so the panel asks first.</summary>
    public bool Quits { get; init; }
}

/// <summary>The buttons of a feature.</summary>
public sealed record DebugTabCfg(string TitleStr, IReadOnlyList<DebugCfg> Cfg);

/// <summary>What the two panels show that stay when the console goes.</summary>
public sealed class DebugModel
{
    static readonly PerRuntime<DebugModel> instance = new(static () => new());
    static readonly JsonSerializerOptions readable = new() { WriteIndented = true, Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    static readonly IReadOnlyList<DebugCfg> commands =
    [
        new("Clear the save and quit", static (_, _) =>
        {
            // Many write something down at the end, so it has to come first.
            DebugCmdExecute.QuitApp();
            DebugCmdExecute.ClearStorage();
            StorageManager.Instance.SaveToLocal();
        }) { Quits = true },
        new("Show the save", static (_, _) => Instance.ShowJson(StorageManager.Instance.ToJson())),
        new("Let all pop up again", static (_, _) => DebugCmdExecute.ClearPopupInterval()),
        new("Edges of pictures: 1 for rough, 2 for smooth", static (level, _) => DebugCmdExecute.SetRenderTextureAntiAliasing(int.Parse(level, CultureInfo.InvariantCulture))),
        new("Play a film between", static (_, _) => DebugCmdExecute.TryShowInterstitial()),
        new("Play a film for a reward", static (_, _) => DebugCmdExecute.TryShowRewardedVideo()),
        new("Films that are ready", static (_, _) => Log.Info(DebugCmdExecute.GetAdBufferStatus())),
        new("Quit", static (_, _) => DebugCmdExecute.QuitApp()) { Quits = true },
    ];

    public static DebugModel Instance => instance.Value;

    public IReadOnlyList<DebugTabCfg> Cfg { get; } = [new("Commands", commands), new("局外引导", DebugOptions.FerryLessonButtons)];

    /// <summary>What the text panel shows; null while it is closed.</summary>
    public string? Text { get; set; }

    /// <summary>Opens the text panel with something that was written for programs.</summary>
    public void ShowJson(string json) => Text = JsonSerializer.Serialize(JsonElement.Parse(json), readable);
}
