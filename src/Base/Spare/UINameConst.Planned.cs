/// <summary>Windows that nobody has built yet. Whoever does says by <see cref="UIWindow.Info"/> where it lies.</summary>
public static partial class UINameConst
{
    /// <summary>
    /// The values are paths of a folder and a name. Being constants, they are copied into the code
    /// that uses them, so other assemblies must be rebuilt after a change.
    /// </summary>
    public const string DebugTmpPanel = "Common/DebugTmpPanel";
    public const string ThemeGroup = "Home/ThemeGroup";
    public const string UIDecorationMain = "Home/UIDecorationMain";
    public const string UIMainGroup = "Home/UIMainGroup";
    public const string UIPopupDailyChallenge = "Home/UIPopupDailyChallenge";
    public const string UIPopupDownLoad = "Home/UIPopupDownLoad";
    public const string UIPopupDownLoadFail = "Home/UIPopupDownLoadFail";
    public const string UIPopupDownLoadFinish = "Home/UIPopupDownLoadFinish";
    /// <summary>
    /// The path lacks the "Popup" of the constant's name, so it cannot be derived from the name.
    /// </summary>
    public const string UIPopupUnlockRoom = "Home/UIUnlockRoom";
    public const string UIPopupZirerArGetReward = "Home/UIPopupZirerArGetReward";
    /// <summary>
    /// Lies under "Common", while UIPopupZirerArGetReward lies under "Home"; a shared prefix does
    /// not mean a shared folder.
    /// </summary>
    public const string UIPopupZirerArLuckyBalloon = "Common/UIPopupZirerArLuckyBalloon";
    public const string UIPopupZirerArStart = "Common/UIPopupZirerArStart";
    public const string UIPreview = "Home/UIPreview";
    public const string UISpin = "Home/UISpin";
    public const string UIStoreGame = "Shop/UIStoreGame";
    public const string UITurntable = "Home/UITurntable";
    public const string UIZirerArHelp = "Home/UIZirerArHelp";
    public const string ZirerArMain = "Merge/ZirerArMain";
    /// <summary>
    /// Here the path drops the "Controller" at the end of the name.
    /// </summary>
    public const string ZirerArUIStoreGameController = "Shop/ZirerArUIStoreGame";
}
