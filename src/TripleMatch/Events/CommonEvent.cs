namespace TMatch;

/// <summary>An event with values but without a class of its own.</summary>
public record CommonEvent(string type) : BaseEvent(type)
{
    public static bool DispatchEvent(string type) => EventDispatcher.Instance.DispatchEvent(new CommonEvent(type));
}

public record CommonEvent<T>(string type, T Data) : BaseEvent(type)
{
    public static bool DispatchEvent(string type, T data) => EventDispatcher.Instance.DispatchEvent(new CommonEvent<T>(type, data));
}

public record CommonEvent<T1, T2>(string type, T1 Data1, T2 Data2) : BaseEvent(type)
{
    public static bool DispatchEvent(string type, T1 data1, T2 data2) =>
        EventDispatcher.Instance.DispatchEvent(new CommonEvent<T1, T2>(type, data1, data2));
}

public record CommonEvent<T1, T2, T3>(string type, T1 Data1, T2 Data2, T3 Data3) : BaseEvent(type)
{
    public static bool DispatchEvent(string type, T1 data1, T2 data2, T3 data3) =>
        EventDispatcher.Instance.DispatchEvent(new CommonEvent<T1, T2, T3>(type, data1, data2, data3));
}

public record CommonEvent<T1, T2, T3, T4>(string type, T1 Data1, T2 Data2, T3 Data3, T4 Data4) : BaseEvent(type)
{
    public static bool DispatchEvent(string type, T1 data1, T2 data2, T3 data3, T4 data4) =>
        EventDispatcher.Instance.DispatchEvent(new CommonEvent<T1, T2, T3, T4>(type, data1, data2, data3, data4));
}

public record CommonEvent<T1, T2, T3, T4, T5>(string type, T1 Data1, T2 Data2, T3 Data3, T4 Data4, T5 Data5) : BaseEvent(type)
{
    public static bool DispatchEvent(string type, T1 data1, T2 data2, T3 data3, T4 data4, T5 data5) =>
        EventDispatcher.Instance.DispatchEvent(new CommonEvent<T1, T2, T3, T4, T5>(type, data1, data2, data3, data4, data5));
}
