using System.Text.Json;

namespace ZorvanSDK.Storage;

/// <summary>
/// Base of every save record. A record declares plain private fields, one a line; the build gives each a property that
/// counts its changes. The names and the order of the fields are the save's format.
/// </summary>
public abstract class StorageBase
{
    /// <summary>
    /// Members of the save that no field stands for: a newer version of the game wrote them on another device. They go back into
    /// the save as they came, so that nothing is missing there later.
    /// </summary>
    internal (string Name, JsonElement Value)[] Unknown { get; set; } = [];

    /// <summary>Resets the record in place: numbers 0, texts and collections empty. What changes by it is counted.</summary>
    public void Clear()
    {
        Unknown = [];
        Visit(Clearing.Instance);
    }

    /// <summary>Shows the visitor every field in order of declaration.</summary>
    protected internal abstract void Visit(FieldVisitor visitor);

    /// <summary>Stores a new value and counts the change; nothing happens when it is the old one.</summary>
    protected internal static void Set<T>(ref T field, T value, bool force)
    {
        // A NaN differs from itself, so that it always counts as a change.
        if (EqualityComparer<T>.Default.Equals(field, value) && !IsNaN(value))
            return;
        field = value;
        StorageManager.Instance.Changed(force);
    }

    static bool IsNaN<T>(T value) => value is float.NaN or double.NaN;

    sealed class Clearing : FieldVisitor
    {
        internal static readonly Clearing Instance = new();

        public override void Visit<T>(string name, ref T field, bool force) =>
            Set(ref field, typeof(T) == typeof(string) ? (T)(object)"" : default!, force);

        public override void Visit(string name, StorageBase record) => record.Clear();
        public override void Visit(string name, IStorageCollection collection) => collection.Clear();
    }
}

/// <summary>Marks a field whose changes are written to the device in the next frame.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ForcedAttribute : Attribute;

/// <summary>Marks a field that saves know under another name than the code.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SavedAsAttribute(string name) : Attribute
{
    public string Name => name;
}

/// <summary>Marks a clock of the program's own: its changes are no news, and are saved along with the next ones that are.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class QuietAttribute : Attribute;

/// <summary>Is shown all fields of a record.</summary>
public abstract class FieldVisitor
{
    public abstract void Visit<T>(string name, ref T field, bool force);
    public abstract void Visit(string name, StorageBase record);
    public abstract void Visit(string name, IStorageCollection collection);
}
