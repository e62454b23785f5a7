using DataInspector;
using ImGuiNET;

namespace Willowmend.Testers;

/// <summary>Shows the inspector's roots: itself, a type that the tester names, the windows, the save and the scene.</summary>
sealed class InspectorView
{
    readonly Inspector inspector = new();
    readonly Dictionary<string, Type?> types = [];
    string inputType = "Willowmend.Engine.Time";

    public void Draw()
    {
        Show("Inspector Options", inspector.options);
        ImGui.SetNextItemWidth(-1);
        ImGui.InputTextWithHint("##type", "Input Type", ref inputType, 200);
        if (inputType != "")
            Show(inputType, Find(inputType));
        if (!StorageManager.Instance.Inited)
            return;
        Show("UIManager", UIManager.Instance);
        foreach (var root in StorageManager.Instance.Roots)
            Show(root.GetType().Name, root);
        Show("Scene", Runtime.Current.Scene.Roots.Index().ToDictionary(static root => $"{root.Item.Name} {root.Index}", static root => root.Item));
    }

    /// <summary>What one of them cannot show ends its own part of the tree, and nothing else.</summary>
    void Show(string name, object? root)
    {
        try { inspector.Inspect(name, name, root, typeof(Type)); }
        catch (Exception error) { ImGui.TextWrapped($"{name}: {error.Message}"); }
    }

    Type? Find(string name)
    {
        if (!types.TryGetValue(name, out var found))
            types[name] = found = AppDomain.CurrentDomain.GetAssemblies().Select(assembly => assembly.GetType(name)).FirstOrDefault(static type => type != null);
        return found;
    }
}
