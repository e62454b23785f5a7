using ImGuiNET;

namespace DataInspector;

/// <summary>Rows of a label and something to change, drawn with ImGui. What is typed counts with the enter key.</summary>
public static class GUITools
{
    static int indentLevel, labelWidth, indentOffset;

    /// <param name="width">Of the labels.</param>
    /// <param name="offset">How far each level stands to the right of the one above.</param>
    public static void SetColumns(int width, int offset) => (labelWidth, indentOffset) = (width, offset);
    public static int GetIndentLevel() => indentLevel;

    /// <summary>Shifts what follows to the right, until the answer is disposed.</summary>
    public static IDisposable Indent() => new Indentation();

    /// <summary>A line that opens and closes; answers whether it is open now.</summary>
    public static bool Foldout(bool foldout, string content)
    {
        Begin();
        var isPressed = ImGui.Selectable($"{(foldout ? "-" : "+ ")} {content}", false, ImGuiSelectableFlags.None, new(Math.Max(40, labelWidth - indentLevel * indentOffset), 0));
        EndLabel();
        return foldout ^ isPressed;
    }

    public static void LabelField(string label)
    {
        Begin();
        ImGui.TextUnformatted(label);
        EndLabel();
    }

    public static void LabelField(string label, string value)
    {
        LabelField(label);
        ImGui.TextUnformatted(value);
    }

    public static int IntField(string label, int value) => int.TryParse(TextField(label, $"{value}"), CultureInfo.InvariantCulture, out var typed) ? typed : 0;
    public static long LongField(string label, long value) => long.TryParse(TextField(label, $"{value}"), CultureInfo.InvariantCulture, out var typed) ? typed : 0;

    public static float FloatField(string label, float value) =>
        float.TryParse(TextField(label, value.ToString(CultureInfo.InvariantCulture)), CultureInfo.InvariantCulture, out var typed) ? typed : 0;

    public static double DoubleField(string label, double value) =>
        double.TryParse(TextField(label, value.ToString(CultureInfo.InvariantCulture)), CultureInfo.InvariantCulture, out var typed) ? typed : 0;

    public static string? TextField(string label, string? text)
    {
        LabelField(label);
        if (text == null)
        {
            ImGui.TextUnformatted("null");
            return null;
        }
        return TextField(text);
    }

    public static string TextField(string text)
    {
        const int MostSigns = 4000;
        var typed = text;
        ImGui.SetNextItemWidth(-60);
        return ImGui.InputText("##value", ref typed, MostSigns, ImGuiInputTextFlags.EnterReturnsTrue) ? typed : text;
    }

    public static bool Toggle(string label, bool value)
    {
        LabelField(label);
        ImGui.Checkbox("##value", ref value);
        return value;
    }

    /// <summary>Enumerations are shown, not changed.</summary>
    public static void EnumPopup(string label, Enum value) => LabelField(label, $"{value}");

    static void Begin() => ImGui.SetCursorPosX(8 + indentLevel * indentOffset);

    static void EndLabel() => ImGui.SameLine(Math.Max(ImGui.GetItemRectMax().X - ImGui.GetWindowPos().X + 8, labelWidth));

    sealed class Indentation : IDisposable
    {
        public Indentation() => indentLevel++;

        public void Dispose() => indentLevel--;
    }
}
