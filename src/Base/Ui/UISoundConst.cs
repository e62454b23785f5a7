/// <summary>The sounds that all windows share.</summary>
public static class UISoundConst
{
    public const string Click = "sfx_button_m";
    public const string OpenOrClose = "sfx_ui_inferface_open_close";
}
