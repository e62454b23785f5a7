using ImGuiNET;

namespace Willowmend.Testers;

/// <summary>Starts the check of all content, and shows how it goes.</summary>
sealed class AssetCheckView
{
    bool isAsked;

    public void Draw()
    {
        if (Runtime.Current.DataFolder == null)
            return;
        var check = AssetCheck.Instance;
        ImGui.TextWrapped("Checks every bundle of the installation and of the server. All that was downloaded is deleted first and fetched again.");
        if (check.IsRunning)
            ImGui.TextUnformatted("Checking");
        else if (ImGui.Button(isAsked ? "Delete the downloads and check" : "Check") && !(isAsked = !isAsked))
            check.CheckStart();
        ImGui.BeginChild("lines");
        foreach (var (text, isFault) in check.Lines)
            LogView.Write(isFault ? LogLevel.Error : LogLevel.Info, text);
        ImGui.EndChild();
    }
}
