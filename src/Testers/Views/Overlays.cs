/*
 * Lays see-through windows over the game: a block of facts at the lower left, a label on each
 * order's card and one on each cluster of places. Draw measures the frame rate every time, but
 * shows nothing until StorageManager is initialised. The choice for the rate lives in Preferences
 * and that for the labels in DebugOptions, while the network switch lasts only as long as this
 * object. Labels pass through ToWindow, and all text ends in Write.
 */
using ImGuiNET;
using Layout = Willowmend.Engine.Layout;

namespace Willowmend.Testers;

/// <summary>What testers may have before their eyes while they play: the frame rate, how the device and the server see it, and what orders and places are.</summary>
sealed class Overlays
{
    /// <summary>Keeps the choice for the next start: 1 while the frame rate was shown.</summary>
    const string CloseFPSSaveKey = nameof(CloseFPSSaveKey);
    const double fpsMeasuringDelta = 1;

    /// <summary>
    /// Starting as if 30 frames had taken one second gives a rate on the first measurement: with a
    /// frame of 0.016 seconds, 31 / 1.016 shows as 30.5.
    /// </summary>
    double mFrameCount = 30, mTime = 1;
    string rate = "";
    bool isNetworkShown;

    static bool IsRateShown
    {
        get => Runtime.Current.Preferences.GetInt(CloseFPSSaveKey) == 1;
        set => Runtime.Current.Preferences.Set(CloseFPSSaveKey, value ? 1 : 0);
    }

    public void DrawSwitches()
    {
        var isOn = IsRateShown;
        if (ImGui.Checkbox("Frame rate and device", ref isOn))
            IsRateShown = isOn;
        ImGui.Checkbox("Network, save and ads", ref isNetworkShown);
        var hasLabels = DebugOptions.Current.DebugModule;
        if (ImGui.Checkbox("Ids of orders and places", ref hasLabels))
            DebugOptions.Current.DebugModule = hasLabels;
    }

    public void Draw()
    {
        // Stands before the early return, so frames are also counted while the save is not ready.
        Measure();
        if (!StorageManager.Instance.Inited)
            return;
        var text = IsRateShown ? $"{rate}\nANDROID_ID:{ZorvanNativeBridge.getAndroidID()}\nDEVICEID:{ZorvanNativeBridge.getDeivceId()}\n" : "";
        if (isNetworkShown)
            text += NetworkText;
        // The pivot (0, 1) fixes the lower left corner 8 pixels from both edges, so more text
        // makes the block grow upwards.
        if (text != "")
            Write("facts", new(8, ImGui.GetIO().DisplaySize.Y - 8), new(0, 1), text.TrimEnd());
        if (!DebugOptions.Current.DebugModule)
            return;
        LabelOrders();
        LabelPlaces();
    }

    void Measure()
    {
        mFrameCount++;
        mTime += ImGui.GetIO().DeltaTime;
        // The rate is a mean over slightly more than a second, not that of one frame: 61 frames in
        // 1.01 seconds give 60.4. Both counters then start again together.
        if (mTime <= fpsMeasuringDelta)
            return;
        rate = string.Create(CultureInfo.InvariantCulture, $"FPS:{mFrameCount / mTime:f1}");
        (mFrameCount, mTime) = (0, 0);
    }

    /// <summary>
    /// Put together anew at each Draw while it is shown. The ad statuses are trimmed so that line
    /// ends of their own leave no gaps.
    /// </summary>
    static string NetworkText => $"""
        PLAYERID: {Saved.Common.PlayerId}
        NETWORK: {APIManager.Instance.HasNetwork}
        LOGIN: {AccountManager.Instance.loginStatus}
        LOCAL_VER: {StorageManager.Instance.LocalVersion}
        REMOTE_ACK: {StorageManager.Instance.RemoteVersionACK}
        REMOTE_LOCAL: {StorageManager.Instance.RemoteVersionSYN}
        已拥有商品: {string.Join(' ', Saved.Home.ShopData.Bought.Values.Distinct())}
        奖励视频: {AdsManager.Instance.RewardVideoStatus().TrimEnd()}
        插屏广告情况: {AdsManager.Instance.InterstitialStatus().TrimEnd()}
        广告位曝光次数: {AdLogicManager.Instance.ValidShouleTotalCnt}
        versionName: {ZorvanNativeBridge.GetVersionName()}
        versionCode: {ZorvanNativeBridge.GetVersionCode()}
        group: {ChangeableConfig.Instance.GetRemoteStringValue("group")}
        """;

    /// <summary>Writes on each card what its order is, asks for and pays.</summary>
    static void LabelOrders()
    {
        // The pattern covers both a missing controller and one whose object is inactive.
        if (MergeTaskTipsController.Instance is not { Object.IsActive: true } table)
            return;
        foreach (var order in TaskModuleManager.Instance.CurTaskList)
            if (table.GetTaskItem(order.Id) is { } card)
                Write($"order {order.Id}", ToWindow(Interface.ToScreen(card.Object.Position)), new(0.5f, 0.5f), $"""
                    {order.Id} {(TaskModuleManager.TaskType)order.Type}{(order.IsHard ? ", hard" : "")}
                    asks {List(order.ItemIds, order.ItemNums)}
                    pays {List(order.RewardTypes, order.RewardNums)}
                    """);

        // Zip stops at the shorter list. Ids 11 and 12 with counts 2 and 1 give "11 x2" and "12
        // x1", the second indented by five spaces to stand under the first, after "asks " or "pays
        // ".
        static string List(IEnumerable<int> ids, IEnumerable<int> counts) => string.Join("\n     ", ids.Zip(counts, static (id, count) => $"{id} x{count}"));
    }

    /// <summary>Writes over each place of the village that is in sight its id. Those whose tops are close together share a label.</summary>
    static void LabelPlaces()
    {
        if (DecoManager.Instance.CurrentWorld is not { } world || !SceneFsm.mInstance.IsHome)
            return;
        var sight = new Box(default, Layout.Size);
        // Doubling and rounding sorts tops into cells half a unit wide: x = 1.1 and 1.2 both give
        // 2, but 1.3 gives 3, so near neighbours can still fall into different cells. A cell's
        // label stands at its first place, and places without a top are left out.
        foreach (var places in from place in world.AreaDict.Values.SelectMany(static area => area.Nodes)
                               let top = place.Graphic.TipTransform
                               where top.Exists()
                               group (place.Id, top.Position) by Vector2.Round(top.Position.AsVector2() * 2))
            if (DecoSceneRoot.Instance.mSceneCamera.ToScreen(places.First().Position).AsVector2() is var point && sight.Contains(point))
                Write($"place {places.First().Id}", ToWindow(point), new(0.5f, 0.5f), string.Join('\n', places.Select(static place => place.Id)));
    }

    /// <summary>Where a point of the game's layout is in the window.</summary>
    static Vector2 ToWindow(Vector2 point)
    {
        var size = ImGui.GetIO().DisplaySize;
        // The smaller ratio fits the whole layout into the window, centred, and y is turned over
        // because ImGui counts downwards. With a layout of 1000 by 2000 in a window of 500 by
        // 1200, the scale is min(0.5, 0.6) = 0.5, and the point (0, 2000) lands at (0, 100), below
        // an empty strip of 100 pixels.
        var scale = Math.Min(size.X / Layout.Width, size.Y / Layout.Height);
        return (point - Layout.Size / 2) * new Vector2(scale, -scale) + size / 2;
    }

    /// <summary>
    /// The name is the window's id, so each label needs its own: a second Begin with the same name
    /// in a frame would add to the first window. NoInputs lets clicks through to the game.
    /// </summary>
    static void Write(string name, Vector2 place, Vector2 pivot, string text)
    {
        ImGui.SetNextWindowPos(place, ImGuiCond.Always, pivot);
        ImGui.SetNextWindowBgAlpha(0.6f);
        ImGui.Begin(name, ImGuiWindowFlags.NoDecoration | ImGuiWindowFlags.AlwaysAutoResize | ImGuiWindowFlags.NoInputs | ImGuiWindowFlags.NoSavedSettings | ImGuiWindowFlags.NoFocusOnAppearing);
        ImGui.TextUnformatted(text);
        ImGui.End();
    }
}
