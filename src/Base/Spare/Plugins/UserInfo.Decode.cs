namespace Prexel.PluginStructs;

/// <summary>This part reads who signed in from the texts of a device's plug-in.</summary>
public sealed partial class UserInfo
{
    /// <summary>Takes as much as there is from here on; null without any text.</summary>
    public static UserInfo? Decode(string[]? str, int startIndex)
    {
        if (str is null or [])
            return null;
        return new()
        {
            userId = At(0),
            userName = At(1),
            userToken = At(2),
            email = At(3),
            status = int.TryParse(At(4), CultureInfo.InvariantCulture, out var status) ? status : 0,
            userPermissions = [.. At(5).Split(',', StringSplitOptions.RemoveEmptyEntries).Select(Permission).OfType<int>()],
        };

        string At(int place) => str.ElementAtOrDefault(startIndex + place) ?? "";
    }

    static int? Permission(string text)
    {
        if (int.TryParse(text, CultureInfo.InvariantCulture, out var permission))
            return permission;
        Log.Warning($"UserInfo.Create ----> {text} is not a valid permission number");
        return null;
    }
}
