/*
 * Turns an owner's options into searchable, collapsible groups and hands each change to post
 * instead of making it while drawing. Draw filters every category and passes what is left to
 * DrawAction or DrawValue; both end in Change, which posts the deed and logs its failure. The
 * field asked holds the one action that waits for a second press.
 */
using ImGuiNET;

namespace Willowmend.Testers;

/// <summary>Lists the options of an object by category. What changes the save says so, and what ends the program asks first.</summary>
/// <param name="post">Runs a change in the next frame, as if the game had made it.</param>
sealed class OptionList(object owner, Action<Action> post)
{
    static readonly Vector4 saves = new(1, 0.72f, 0.35f, 1), quiet = new(0.62f, 0.7f, 0.8f, 1);

    readonly IReadOnlyList<IGrouping<string, Option>> categories = Option.Of(owner);
    string search = "";
    Option? asked;

    /// <summary>Every sign that the list shows.</summary>
    public string Signs => string.Concat(categories.Select(static group => group.Key + string.Concat(group.Select(static option => option.Name))));

    public void Draw()
    {
        ImGui.SetNextItemWidth(-1);
        ImGui.InputTextWithHint("##search", "Search in names", ref search, 60);
        ImGui.TextColored(saves, "*");
        ImGui.SameLine();
        ImGui.TextColored(quiet, "changes the save");
        foreach (var group in categories)
        {
            // A match on the category keeps all of its options. An empty search is contained in
            // every text, so everything is listed.
            var found = group.Where(option => Matches(group.Key) || Matches(option.Name) || Matches(option.Member)).ToList();
            // ImGui takes the header's id from what follows ###, so it stays open or closed when
            // the count changes. DefaultOpen only affects headers that the tester has not yet
            // toggled.
            if (found.Count == 0 || !ImGui.CollapsingHeader($"{group.Key}  ({found.Count})###{group.Key}", search == "" ? 0 : ImGuiTreeNodeFlags.DefaultOpen))
                continue;
            foreach (var option in found)
                Draw(option);
        }
    }

    bool Matches(string text) => text.Contains(search, StringComparison.OrdinalIgnoreCase);

    void Draw(Option option)
    {
        // Keeps widgets apart whose options have the same name, since ImGui derives ids from
        // labels.
        ImGui.PushID(option.Member);
        ImGui.TextColored(saves, option.Saves ? "*" : " ");
        ImGui.SameLine(24);
        if (option.IsAction)
            DrawAction(option);
        else
            DrawValue(option);
        ImGui.SameLine();
        ImGui.TextColored(quiet, option.Member);
        ImGui.PopID();
    }

    void DrawAction(Option option)
    {
        if (!ImGui.Button(asked == option ? $"{option.Name.Trim()}: ends the program. Press again" : option.Name.Trim()))
            return;
        // The first press of a quitting action only stores it in asked and changes the label; the
        // second finds asked == option and goes on. Pressing any other action in between replaces
        // or clears asked, so the question starts anew.
        if (option.Quits && asked != option)
        {
            asked = option;
            return;
        }
        asked = null;
        Change(option, option.Press);
    }

    void DrawValue(Option option)
    {
        // The pattern "is var" matches anything, null too, and only names the value; CanWrite
        // alone decides whether plain text is drawn.
        if (Read(option) is var value && !option.CanWrite)
        {
            ImGui.TextUnformatted($"{option.Name}: {value}".TrimEnd());
            return;
        }
        ImGui.SetNextItemWidth(180);
        // A number is taken over on Enter, not with each key, and the steps of 0 leave out the
        // plus and minus buttons. Values of other types, such as the text of a failed read, match
        // no branch and get no editor.
        if (value is int number && ImGui.InputInt(option.Name, ref number, 0, 0, ImGuiInputTextFlags.EnterReturnsTrue))
            Change(option, () => option.Value = number);
        else if (value is float part && ImGui.InputFloat(option.Name, ref part, 0, 0, "%.2f", ImGuiInputTextFlags.EnterReturnsTrue))
            Change(option, () => option.Value = part);
        else if (value is bool isOn && ImGui.Checkbox(option.Name, ref isOn))
            Change(option, () => option.Value = isOn);
        else if (value is Enum && ImGui.BeginCombo(option.Name, $"{value}"))
        {
            foreach (var choice in Enum.GetValues(option.Type))
                if (ImGui.Selectable($"{choice}", choice.Equals(value)))
                    Change(option, () => option.Value = choice);
            ImGui.EndCombo();
        }
    }

    /// <summary>Before the game has begun there is little to read.</summary>
    static object? Read(Option option)
    {
        // A getter that throws yields the exception's type name as its value, so the rest of the
        // list is still drawn.
        try { return option.Value; }
        catch (Exception error) { return error.GetType().Name; }
    }

    /// <summary>
    /// The try stands inside the posted action because the change runs after this method has
    /// returned, where a try around post would no longer catch it.
    /// </summary>
    void Change(Option option, Action change) => post(() =>
    {
        try { change(); }
        catch (Exception error) { Log.Error($"The option {option.Member} failed", error); }
    });
}
