/// <summary>Keys of named texts that several features share.</summary>
public static class GlobalStringConfigKey
{
    public const string gpstore_url = nameof(gpstore_url);
    public const string appstore_url = nameof(appstore_url);
    public const string link_fb_reward = nameof(link_fb_reward);
    /// <summary>
    /// The text differs from the constant's name, so nameof, as used by its neighbours, would look
    /// up another key here.
    /// </summary>
    public const string bind_apple_reward = "link_apple_reward";
    public const string like_us_facebook_url = nameof(like_us_facebook_url);
}
