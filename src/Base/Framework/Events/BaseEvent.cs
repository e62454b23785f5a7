/// <summary>An event of the global bus: its name and whatever the sender had to say.</summary>
public sealed class BaseEvent(string type, params object?[]? datas)
{
    public string type = type;
    public object?[]? datas = datas;
}
