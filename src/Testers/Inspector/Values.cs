namespace DataInspector;

/// <summary>Numbers, signs and switches. What a smaller number cannot hold is cut off.</summary>
public sealed class PrimitiveVisualizer : VisualizerBase
{
    public override bool InspectSelf(string name, ref object? data, Type? type)
    {
        if (data == null)
        {
            GUITools.LabelField(name, "null");
            return false;
        }
        return ApplyValueIfNotEqual(ref data, data switch
        {
            bool value => GUITools.Toggle(name, value),
            byte value => unchecked((byte)GUITools.IntField(name, value)),
            sbyte value => unchecked((sbyte)GUITools.IntField(name, value)),
            short value => unchecked((short)GUITools.IntField(name, value)),
            ushort value => unchecked((ushort)GUITools.IntField(name, value)),
            int value => GUITools.IntField(name, value),
            uint value => unchecked((uint)GUITools.LongField(name, value)),
            long value => long.TryParse(GUITools.TextField(name, $"{value}"), CultureInfo.InvariantCulture, out var typed) ? typed : value,
            ulong value => ulong.TryParse(GUITools.TextField(name, $"{value}"), CultureInfo.InvariantCulture, out var typed) ? typed : value,
            char value => GUITools.TextField(name, $"{value}") is [var typed, ..] ? typed : value,
            float value => GUITools.FloatField(name, value),
            double value => GUITools.DoubleField(name, value),
            nint or nuint => Shown(name, data),
            _ => throw new NotImplementedException(data.GetType().Name),
        });
    }

    static object Shown(string name, object value)
    {
        GUITools.LabelField(name, $"{value}");
        return value;
    }
}

public sealed class StringVisualizer : VisualizerBase
{
    public override bool HasCustomCreator(Type type, IMark? mark) => true;
    public override object CustomCreateInstance(Type type, IMark? mark) => "";
    public override bool InspectSelf(string name, ref object? data, Type? type) => ApplyValueIfNotEqual(ref data, GUITools.TextField(name, (string?)data));
}

public sealed class EnumVisualizer : VisualizerBase
{
    public override bool InspectSelf(string name, ref object? data, Type? type)
    {
        if (data is Enum value)
            GUITools.EnumPopup(name, value);
        return false;
    }
}

public sealed class DateTimeVisualizer : VisualizerBase
{
    public override string GetLabelPostfix(Inspector inspector, object? data, Type? type) => data is DateTime time ? $" {time.Kind}" : "";
    public override bool HasChildren() => true;

    public override bool InspectSelf(string name, ref object? data, Type? type)
    {
        if (data is not DateTime time)
            return false;
        var shown = time.ToString(CultureInfo.CurrentCulture);
        return GUITools.TextField(shown) is var text && text != shown && DateTime.TryParse(text, CultureInfo.CurrentCulture, out var typed)
            && ApplyValueIfNotEqual(ref data, DateTime.SpecifyKind(typed, time.Kind));
    }

    public override bool InspectChildren(Inspector inspector, string path, ref object? data, Type? type)
    {
        var time = (DateTime)data!;
        GUITools.LabelField("Unix Time Stamp", ToUnixTimestampString(time));
        var ticks = GUITools.LongField("Ticks", time.Ticks);
        GUITools.LabelField("Kind", $"{time.Kind}");
        return ticks != time.Ticks && ticks >= DateTime.MinValue.Ticks && ticks <= DateTime.MaxValue.Ticks && ApplyValueIfNotEqual(ref data, new DateTime(ticks, time.Kind));
    }

    public static string ToUnixTimestampString(DateTime time) => time.ToUniversalTime() is var utc && utc < DateTime.UnixEpoch
        ? "[Bad date: Under 1970 UTC]"
        : unchecked((uint)(utc - DateTime.UnixEpoch).TotalSeconds).ToString(CultureInfo.InvariantCulture);
}

public sealed class TimeSpanVisualizer : VisualizerBase
{
    public override bool InspectSelf(string name, ref object? data, Type? type) =>
        TimeSpan.TryParse(GUITools.TextField(name, $"{data}"), CultureInfo.InvariantCulture, out var typed) && ApplyValueIfNotEqual(ref data, typed);
}

/// <summary>Marks a number that counts the seconds since 1970.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class UnixTimestampAttribute : Attribute, IMark;

public sealed class UnixTimeStampVisualizer : VisualizerBase
{
    public override string GetLabelPostfix(Inspector inspector, object? data, Type? type) => $" [{TimeZoneInfo.Local.StandardName}]";
    public override bool HasChildren() => true;

    public override bool InspectSelf(string name, ref object? data, Type? type)
    {
        Say(DateTime.UnixEpoch.AddSeconds((int)data!).ToLocalTime().ToString(CultureInfo.InvariantCulture));
        return false;
    }

    public override bool InspectChildren(Inspector inspector, string path, ref object? data, Type? type) => ApplyValueIfNotEqual(ref data, GUITools.IntField("Unix Time Stamp", (int)data!));
}
