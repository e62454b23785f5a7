/// <summary>Names of what nobody tells yet, or hears of by other ways.</summary>
public static partial class EventEnum
{
    /// <summary>
    /// Each value is the constant's own name, spelling included, so renaming one also changes the
    /// text that is sent. Whoever writes the text out by hand must follow the rename.
    /// </summary>
    public const string UPDATE_ASSETS_COMPLATE = nameof(UPDATE_ASSETS_COMPLATE);
    public const string LOGIN_COMPLATE = nameof(LOGIN_COMPLATE);
    public const string LOADING_PROGRESS = nameof(LOADING_PROGRESS);
    public const string DOWNLOAD_ERROR = nameof(DOWNLOAD_ERROR);
    public const string DOWNLOAD_FINISH = nameof(DOWNLOAD_FINISH);
    public const string SPEED_UP_LOADING_ANIMATION = nameof(SPEED_UP_LOADING_ANIMATION);
    public const string SCREEN_ORIENTATION_CHANGED = nameof(SCREEN_ORIENTATION_CHANGED);
    /// <summary>
    /// Upper and lower case are part of the value: this one reads RoomAnimationEnd, and
    /// ROOM_ANIMATION_END would be a different event.
    /// </summary>
    public const string RoomAnimationEnd = nameof(RoomAnimationEnd);
    public const string TASKBOX_PLAYANIM = nameof(TASKBOX_PLAYANIM);
    public const string IceBreak_Pack_REFRESH = nameof(IceBreak_Pack_REFRESH);
    public const string GET_DECORATION_REWARD = nameof(GET_DECORATION_REWARD);
    public const string GIFTBAGLINK_GET_REWARD = nameof(GIFTBAGLINK_GET_REWARD);
    public const string FAQ_SELECT_QUESTION = nameof(FAQ_SELECT_QUESTION);
    public const string FAQ_QUESTION_SERVER_BACK = nameof(FAQ_QUESTION_SERVER_BACK);
    /// <summary>
    /// The compiler copies constants into the code that uses them, so an assembly built separately
    /// keeps the old text until it is rebuilt.
    /// </summary>
    public const string PIGBANK_VALUE_REFRESH = nameof(PIGBANK_VALUE_REFRESH);
    public const string PIGBANK_SHOW_BUTTON = nameof(PIGBANK_SHOW_BUTTON);
    public const string PIGBANK_INITIMAGE = nameof(PIGBANK_INITIMAGE);
    public const string ASMR_BEGIN_DOWNLOAD = nameof(ASMR_BEGIN_DOWNLOAD);
    public const string ASMR_End_DOWNLOAD = nameof(ASMR_End_DOWNLOAD);
    public const string ASMR_DOWNLOAD_PROGRESS = nameof(ASMR_DOWNLOAD_PROGRESS);
    public const string REMOVE_BUILDING_INFO = nameof(REMOVE_BUILDING_INFO);
    public const string LACK_BUILDING_RESOURCES = nameof(LACK_BUILDING_RESOURCES);
    /// <summary>
    /// A new name must be unique among all parts of this class, or it does not compile.
    /// </summary>
    public const string WORLD_MAINUI_SWITCH = nameof(WORLD_MAINUI_SWITCH);
}
