namespace TMatch;

/// <summary>Tells whether the conditions hold under which tables open something: kinds of conditions, and a number for each.</summary>
public static class GameUtils
{
    static ulong SecondsSinceInstall => ((ulong)Time.DeviceMilliseconds - Saved.Common.InstalledAt) / 1000;

    public static bool IsLevelPass(int levelId) => ClientMgr.MainMaxLevel >= levelId;
    public static bool IsLevelArrive(int levelId) => ClientMgr.CurLevelId >= levelId;

    public static bool CheckOpenType(int type, int parameter) => CheckOpenType([type], [parameter]);
    public static bool CheckOpenType(IReadOnlyList<int> types, IReadOnlyList<int> parameters) => TryCheckOpenType(types, parameters, out _);

    /// <summary>Both lists as tables write them, "1,6".</summary>
    public static bool CheckOpenType(string? types, string? parameters, out string message)
    {
        message = "";
        return string.IsNullOrEmpty(types) || string.IsNullOrEmpty(parameters)
            || TryCheckOpenType(CommonUtils.StringToIntList(types), CommonUtils.StringToIntList(parameters), out message);
    }

    /// <summary>True when all conditions hold.</summary>
    /// <param name="message">What does not, in the words of the log.</param>
    public static bool TryCheckOpenType(IReadOnlyList<int>? types, IReadOnlyList<int> parameters, out string message)
    {
        message = string.Concat((types ?? []).Select((type, i) => Failure(type, i < parameters.Count ? parameters[i] : 0)));
        return message == "";
    }

    static string? Failure(int type, int parameter) => type switch
    {
        1 when !IsLevelArrive(parameter) => "不满足开启条件: 未满足最大关卡",
        2 when !IsLevelPass(parameter) => "不满足开启条件: 未满足最大关卡",
        3 when parameter is 1 or 2 && parameter == 1 != Saved.Common.RevenueUSDCents > 0 => "不满足开启条件: 是否未付费玩家不满足",
        4 when SecondsSinceInstall < (ulong)parameter => "不满足开启条件: 不满足最大注册时间",
        5 when SecondsSinceInstall > (ulong)parameter => "不满足开启条件: 不满足最小注册时间",
        6 when ClientMgr.CurLevelId >= parameter => "不满足开启条件: 小于某一关卡",
        _ => null,
    };
}
