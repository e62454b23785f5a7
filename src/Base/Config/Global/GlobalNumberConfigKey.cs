/// <summary>Keys of named numbers that several features share.</summary>
public static class GlobalNumberConfigKey
{
    public const string new_user_coin = "InitCoin";
    public const string new_user_key = "InitDeco";
    public const string new_user_diamond = "InitDiamond";

    // These five stand among the numbers of the decoration tables.
    public const string deco_camera_focus_default = nameof(deco_camera_focus_default);
    public const string deco_camera_focus_default_pad = nameof(deco_camera_focus_default_pad);
    public const string deco_MinCameraSize = nameof(deco_MinCameraSize);
    public const string deco_MaxCameraSize = nameof(deco_MaxCameraSize);
    public const string deco_OriginCameraSize = nameof(deco_OriginCameraSize);
}
