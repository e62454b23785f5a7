using System.Text.Json.Nodes;

namespace ZorvanSDK;

/// <summary>Features that the server can switch off for players who installed the game after a certain day.</summary>
public class FunctionsSwitchManager : Singleton<FunctionsSwitchManager>
{
    public enum FuncType { None, SignIn, DailyTask, RvShop, RvBalloon, RvGift, Count }

    const string _functionKey = "functionKey";
    const string Route = "function_v1_0_17";

    Dictionary<FuncType, bool> _functionSwitch = [];
    long _installTime;

    /// <summary>Marks new players for the switches and asks the server for them.</summary>
    public void Init()
    {
        _functionSwitch = [];
        if (!Saved.Home.HasBeenHome && !IsFunctionVersion())
            Saved.Home.AbTestConfig.Add(_functionKey, _functionKey);
        if (IsFunctionVersion())
            ServerQuestions.Instance.Ask(Route, Take);
    }

    public bool IsFunctionVersion() => Saved.Home.AbTestConfig.ContainsKey(_functionKey);

    public bool FunctionOn(FuncType type)
    {
        var isEarlyPlayer = _installTime > 0 && Saved.Common.InstalledAt < (ulong)_installTime;
        return isEarlyPlayer || !IsFunctionVersion() || _functionSwitch.GetValueOrDefault(type);
    }

    /// <summary>Reads everything first, so that a damaged text changes nothing.</summary>
    void Take(string json)
    {
        if (json == "")
        {
            Log.Warning("功能开关 服务器配置为空！ The server's list of switches is empty.");
            return;
        }
        try
        {
            var config = Json.ReadTree(json);
            var installTime = config?["installTime"] ?? throw new FormatException("There is no \"installTime\".");
            var switches = ReadSwitches(config["android"]);
            (_installTime, _functionSwitch) = (long.Parse(installTime.ToString(), CultureInfo.InvariantCulture), switches);
        }
        catch (Exception error) when (error is FormatException or OverflowException or InvalidOperationException)
        {
            Log.Error($"The feature switches \"{json}\" cannot be read; nothing changes. {error.Message}");
        }
    }

    /// <summary>The switches may stand there as an object or as a text that holds one.</summary>
    static Dictionary<FuncType, bool> ReadSwitches(JsonNode? node)
    {
        var switches = new Dictionary<FuncType, bool>();
        if (node is JsonValue text)
            node = text.ToString() is "" or "none" ? null : Json.ReadTree(text.ToString());
        foreach (var type in Enum.GetValues<FuncType>())
            if (node?[type.ToString()] is { } value)
                switches[type] = int.Parse(value.ToString(), CultureInfo.InvariantCulture) == 1;
        return switches;
    }
}
