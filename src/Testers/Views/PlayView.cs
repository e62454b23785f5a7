/*
 * Offers a checkbox for each of two automatic players and shows the sum of their moves. It draws
 * nothing until StorageManager is initialised and keeps no state, but asks the controllers at
 * every Draw.
 */
using ImGuiNET;

namespace Willowmend.Testers;

/// <summary>Switches the players on that play by themselves.</summary>
sealed class PlayView
{
    public void Draw()
    {
        if (!StorageManager.Instance.Inited)
            return;
        // Copied because a property cannot be passed by ref; it is written back only on a click.
        var plays = AutoMergeController.Instance.Enable;
        if (ImGui.Checkbox("Play the board", ref plays))
            AutoMergeController.Instance.Enable = plays;
        ImGui.TextWrapped("It plays while you are at the board, and rests while producers refill or the energy is gone.");
        var mends = AutoRunTaskController.Instance.Enable;
        if (ImGui.Checkbox("Play the board and mend the village", ref mends))
            AutoRunTaskController.Instance.Enable = mends;
        ImGui.TextWrapped("It goes home whenever a place can be paid, buys it and comes back.");
        ImGui.TextUnformatted($"{AutoMergeController.Instance.Moves + AutoRunTaskController.Instance.Moves} moves since the start");
    }
}
