using ImGuiNET;

namespace DataInspector;

/// <summary>Says how values of a type are shown and changed. One serves all values, so it keeps none.</summary>
public abstract class VisualizerBase
{
    public virtual bool HasCustomCreator(Type type, IMark? mark) => false;

    /// <summary>What stands behind the name of the value.</summary>
    public virtual string? GetLabelPostfix(Inspector inspector, object? data, Type? type) => null;

    /// <summary>Draws the value's own row; answers whether it was changed.</summary>
    public virtual bool InspectSelf(string name, ref object? data, Type? type) => false;
    public virtual bool HasChildren() => false;

    /// <summary>What is in it is shown without being asked for.</summary>
    public virtual bool AlwaysShowChildren() => false;
    public virtual bool InspectChildren(Inspector inspector, string path, ref object? data, Type? type) => false;
    public virtual object? CustomCreateInstance(Type type, IMark? mark) => throw new NotImplementedException();

    protected static bool ApplyValueIfNotEqual(ref object? value, object? income)
    {
        var isChanged = !Equals(value, income);
        value = income;
        return isChanged;
    }

    /// <summary>Text beside the name that is there already.</summary>
    protected static void Say(string text) => ImGui.TextUnformatted(text);
}

/// <summary>What can be reached by keys: lists, dictionaries, the static members of a type.</summary>
public abstract class CollectionVisualizerBase : VisualizerBase, GUIContainerTools.IDictParser
{
    public abstract object[] Keys(Inspector.Options options, object collection);
    public abstract object? Get(object collection, object key);
    public abstract void Set(object collection, object key, object? value);
    public virtual Type? ValueType(object collection) => null;
    public virtual bool ShowSize() => true;
    public virtual int Size(object collection) => 0;
    public virtual bool Resizable(object collection) => false;
    public virtual object Resize(object collection, int size) => collection;

    public override bool HasChildren() => true;

    public override bool InspectSelf(string name, ref object? data, Type? type)
    {
        Say(data == null ? "null" : ShowSize() ? $"Count: {Size(data)}" : "");
        return false;
    }

    public override bool InspectChildren(Inspector inspector, string path, ref object? data, Type? type)
    {
        if (data == null)
            return false;
        if (Resizable(data) && Math.Max(0, GUITools.IntField("Size", Size(data))) is var size && size != Size(data))
        {
            data = Resize(data, size);
            return true;
        }
        return GUIContainerTools.EditDict(inspector, path, data, this);
    }
}
