namespace ZorvanSDK;

/// <summary>What the SDK's parts share, and encrypted preferences.</summary>
public static partial class Utils
{
    public static void SaveToLocal(string key, string data) => Runtime.Current.Preferences.Set(key, Protect(data));

    public static string ReadFromLocal(string key, string defaultData) => Runtime.Current.Preferences.Has(key)
        ? RijndaelManager.Instance.DecryptStringFromBytes(Convert.FromBase64String(Runtime.Current.Preferences.GetText(key)))
        : defaultData;

    /// <summary>A text as <see cref="SaveToLocal"/> stores it.</summary>
    internal static string Protect(string text) => Convert.ToBase64String(RijndaelManager.Instance.EncryptStringToBytes(text));

    public static T[] ArrayAdd<T>(T[]? array, T item) => [.. array ?? [], item];
    public static T? ArrayFind<T>(T[]? array, Predicate<T> match) => array == null ? default : Array.Find(array, match);
    public static int ArrayFindIndex<T>(T[]? array, Predicate<T> match) => array == null ? -1 : Array.FindIndex(array, match);
    public static string ArrayToString<T>(T[]? array) => string.Join(",", array ?? []);

    /// <summary>The result code of an error that says that the disk is full. Systems have others, too.</summary>
    internal const int DiskFull = unchecked((int)0x80070070);

    public static bool IsDiskFull(Exception? error) => error?.HResult is DiskFull or unchecked((int)0x80070027) or 0x1c;

    /// <summary>Turns the rotation about the upright axis to the nearest right angle.</summary>
    public static void AmendBuildingRotation(SceneObject thing)
    {
        var angles = thing.LocalAngles;
        thing.LocalAngles = new Vector3(angles.X, MathF.Ceiling((angles.Y - 45) / 90) * 90 % 360, angles.Z);
    }
}
