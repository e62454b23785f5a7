namespace Framework;

/// <summary>Reads places and colours that others wrote as texts. What cannot be read is logged.</summary>
public static class StringUtils
{
    /// <summary>Reads where a camera stands, how it is turned and how wide it sees, such as "1,2,3;0,90,0;55".</summary>
    public static bool ParsePosAndRot(string? text, out Vector3 position, out Quaternion rotation, out float fov)
    {
        (position, rotation, fov) = (Vector3.One, Quaternion.Identity, 55);
        if (string.IsNullOrEmpty(text))
            return false;
        if (text.Split(';') is not [var place, var angles, var width] || !float.TryParse(width, CultureInfo.InvariantCulture, out var read))
        {
            Log.Error($"\"{text}\" is no place, turn and width.");
            return false;
        }
        (position, rotation, fov) = (StringToVector3(place), Angles.ToRotation(StringToVector3(angles)), read);
        return true;
    }

    /// <summary>Reads a point such as "1,2.5,3"; zero if there is none.</summary>
    public static Vector3 StringToVector3(string? text)
    {
        if (text?.Split(',') is [var x, var y, var z, ..]
            && float.TryParse(x, CultureInfo.InvariantCulture, out var readX)
            && float.TryParse(y, CultureInfo.InvariantCulture, out var readY)
            && float.TryParse(z, CultureInfo.InvariantCulture, out var readZ))
            return new(readX, readY, readZ);
        Log.Error($"\"{text}\" is no point.");
        return default;
    }

    /// <summary>Reads a colour such as "FF9F3A" or "0xFF9F3A"; white if there is none.</summary>
    public static Color StringToColor(string? text)
    {
        if (!Color.TryParse(text?.StartsWith("0x", StringComparison.OrdinalIgnoreCase) == true ? text[2..] : text, out var color))
            Log.Error($"\"{text}\" is no colour.");
        return color;
    }
}
