using ImGuiNET;

namespace DataInspector;

/// <summary>An annotation that says how a field is shown, whatever it holds.</summary>
public interface IMark;

/// <summary>
/// Shows any object as a tree, and lets its values be changed in place. What a value looks like, the visualizer of its type says.
/// </summary>
public sealed class Inspector
{
    readonly Dictionary<Type, VisualizerBase> rules = [], markRules = [], cachedVisualizer = [];
    readonly VisualizerBase[] special = [new PrimitiveVisualizer(), new EnumVisualizer(), new CompositeVisualizer()];
    readonly Stack<bool> parentIsAlwaysShow = new();

    /// <summary>What is open, by path.</summary>
    public readonly Dictionary<string, bool> isFoldout = [];
    public readonly Options options = new();

    /// <summary>What was typed into the search boxes of collections, by their paths.</summary>
    internal readonly Dictionary<string, string> searches = [];

    public Inspector()
    {
        SetVisualizer(typeof(Type), new StaticVisualizer());
        SetVisualizer(typeof(string), new StringVisualizer());
        SetVisualizer(typeof(MulticastDelegate), new MulticastDelegateVisualizer());
        SetVisualizer(typeof(DateTime), new DateTimeVisualizer());
        SetVisualizer(typeof(TimeSpan), new TimeSpanVisualizer());
        SetVisualizer(typeof(Array), new ArrayVisualizer());
        SetVisualizer(typeof(List<>), new ListVisualizer());
        SetVisualizer(typeof(IDictionary), new DictionaryVisualizer());
        SetVisualizer(typeof(HashSet<>), new HashSetVisualizer());
        SetVisualizer(typeof(SceneObject), new EngineObjectVisualizer());
        SetVisualizer(typeof(Component), new EngineObjectVisualizer());
        var plain = new EngineTypeVisualizer();
        foreach (var type in (Type[])[typeof(Color), typeof(Vector2), typeof(Vector3), typeof(Vector4), typeof(Box)])
            SetVisualizer(type, plain);
        SetVisualizer(typeof(UnixTimestampAttribute), new UnixTimeStampVisualizer());
    }

    public enum SpecialVisualizer { PrimitiveAndNull, Enum, Composite }

    /// <summary>What the inspector itself lets testers choose.</summary>
    public sealed class Options
    {
        public int labelWidth = 250;
        public int indentOffset = 15;

        /// <summary>Longer collections are shown in parts of so many entries.</summary>
        public int listBucketSize = 30;
        public int showSearchAtSize = 10;
        public bool showNonPublicFields;
        public bool showStaticFields;

        /// <summary>On, for most of what the game's classes tell is no field.</summary>
        public bool showProperties = true;
        public bool sortFields;
    }

    public VisualizerBase GetVisualizer(Type type)
    {
        ArgumentNullException.ThrowIfNull(type);
        return rules.TryGetValue(type, out var rule) ? rule : markRules[type];
    }

    public void SetVisualizer(Type type, VisualizerBase income)
    {
        ArgumentNullException.ThrowIfNull(type);
        ArgumentNullException.ThrowIfNull(income);
        CheckSetup();
        (type.IsAssignableTo(typeof(IMark)) ? markRules : rules)[type] = income;
    }

    public void RemoveVisualizer(Type type)
    {
        ArgumentNullException.ThrowIfNull(type);
        CheckSetup();
        rules.Remove(type);
        markRules.Remove(type);
    }

    public void RemoveAllVisualizers()
    {
        CheckSetup();
        rules.Clear();
        markRules.Clear();
    }

    public VisualizerBase GetSpecialVisualizer(SpecialVisualizer type) => Enum.IsDefined(type) ? special[(int)type] : throw new NotImplementedException($"{type}");

    public void SetSpecialVisualizer(SpecialVisualizer type, VisualizerBase income)
    {
        ArgumentNullException.ThrowIfNull(income);
        CheckSetup();
        _ = GetSpecialVisualizer(type);
        special[(int)type] = income;
    }

    /// <summary>Draws a value, and what is in it if it is open. Answers whether any of that was changed.</summary>
    /// <param name="path">By which it is remembered whether it is open.</param>
    /// <param name="type">What it was declared as, which counts while it is null.</param>
    /// <param name="changed">Takes the new value.</param>
    public bool Inspect(string name, string path, object? data, Type? type = null, IMark? mark = null, Action<object?>? changed = null)
    {
        type = data?.GetType() ?? type;
        GUITools.SetColumns(options.labelWidth, options.indentOffset);
        var visualizer = Choose(type, mark);
        var label = name + visualizer.GetLabelPostfix(this, data, type);
        ImGui.PushID(path);
        try
        {
            var isChanged = visualizer.HasChildren() ? InspectParent(visualizer, name, label, path, ref data, type, mark) : InspectRoot(visualizer, label, ref data, type, mark);
            if (isChanged)
                changed?.Invoke(data);
            return isChanged;
        }
        finally
        {
            ImGui.PopID();
        }
    }

    bool InspectParent(VisualizerBase visualizer, string name, string label, string path, ref object? data, Type? type, IMark? mark)
    {
        var isAlwaysShown = visualizer.AlwaysShowChildren() && (parentIsAlwaysShow.Count == 0 || !parentIsAlwaysShow.Peek());
        if (isAlwaysShown)
            GUITools.LabelField(name);
        else
            isFoldout[path] = GUITools.Foldout(isFoldout.GetValueOrDefault(path), label);
        var isChanged = InspectRoot(visualizer, name, ref data, type, mark);
        if (data == null || !isAlwaysShown && !isFoldout[path])
            return isChanged;
        parentIsAlwaysShow.Push(isAlwaysShown);
        try
        {
            using (GUITools.Indent())
                return isChanged | visualizer.InspectChildren(this, path, ref data, type);
        }
        finally
        {
            parentIsAlwaysShow.Pop();
        }
    }

    /// <summary>The value's own row. Behind what can be null stands a button that makes it so, or makes a new one.</summary>
    static bool InspectRoot(VisualizerBase visualizer, string name, ref object? data, Type? type, IMark? mark)
    {
        var isChanged = visualizer.InspectSelf(name, ref data, type);
        if (type is not { IsClass: true })
            return isChanged;
        ImGui.SameLine();
        if (!ImGui.SmallButton(data == null ? "+" : "-"))
            return isChanged;
        data = data == null ? Create(visualizer, type, mark) : null;
        return true;
    }

    static object? Create(VisualizerBase visualizer, Type type, IMark? mark)
    {
        try
        {
            return visualizer.HasCustomCreator(type, mark) ? visualizer.CustomCreateInstance(type, mark) : TypeTools.CreateInstance(type);
        }
        catch (Exception error)
        {
            Log.Info($"Nobody can make a new {type.Name} like this: {error.Message}");
            return null;
        }
    }

    VisualizerBase Choose(Type? type, IMark? mark)
    {
        if (mark != null)
            return markRules.GetValueOrDefault(mark.GetType()) ?? throw new NotImplementedException($"{mark}");
        if (type == null)
            return special[(int)SpecialVisualizer.PrimitiveAndNull];
        if (!cachedVisualizer.TryGetValue(type, out var found))
            cachedVisualizer[type] = found = Find(type);
        return found;
    }

    VisualizerBase Find(Type type)
    {
        if (type.IsPrimitive)
            return special[(int)SpecialVisualizer.PrimitiveAndNull];
        if (type.IsEnum)
            return special[(int)SpecialVisualizer.Enum];
        return TypeTools.Ancestors(type).Concat(type.GetInterfaces())
            .Select(above => rules.GetValueOrDefault(above) ?? (above.IsConstructedGenericType ? rules.GetValueOrDefault(above.GetGenericTypeDefinition()) : null))
            .FirstOrDefault(static rule => rule != null) ?? special[(int)SpecialVisualizer.Composite];
    }

    void CheckSetup()
    {
        if (cachedVisualizer.Count > 0)
            throw new InvalidOperationException("Can not setup visualizer after Inspect()");
    }
}
