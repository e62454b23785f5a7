using System.Collections.Specialized;
using System.Globalization;
using System.Numerics;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;
using ZorvanSDK.Util;

namespace ZorvanSDK;

/// <summary>Times on the device's clock, picks by chance, texts for people and encrypted preferences.</summary>
public static partial class Utils
{
    const int DaySeconds = 86400;
    const ulong PlayerIdOffset = 5032109;

    static DateTime UtcNow => Runtime.Current.Clocks.DeviceTime.UtcDateTime;

    public static DateTime Now() => UtcNow;
    public static long TotalSeconds() => (long)Math.Round((UtcNow - DateTime.UnixEpoch).TotalSeconds);
    public static long TotalMilliseconds() => (long)Math.Round((UtcNow - DateTime.UnixEpoch).TotalMilliseconds);

    /// <summary>Unix milliseconds.</summary>
    public static long GetTimeStamp() => Time.DeviceMilliseconds;
    public static long GetTimeStamp(DateTime date) => new DateTimeOffset(ToUtc(date)).ToUnixTimeMilliseconds();
    public static long GetTimeStampSeconds() => Time.DeviceMilliseconds / 1000;

    /// <summary>Seconds from now until then.</summary>
    public static double Countdown(DateTime dt) => (dt - UtcNow).TotalSeconds;
    public static double Countdown(long seconds) => seconds - (UtcNow - DateTime.UnixEpoch).TotalSeconds;
    public static double PastTime(DateTime pastTime) => (UtcNow - pastTime).TotalSeconds;

    public static DateTime ParseTime(ulong seconds) => DateTime.UnixEpoch.AddSeconds(seconds);
    public static DateTime ParseTimeMilliSecond(long milliseconds) => DateTime.UnixEpoch.AddMilliseconds(milliseconds);
    public static DateTime ParseTimeFromNow(long countdown) => UtcNow.AddSeconds(countdown);

    /// <summary>The number of the UTC day.</summary>
    public static int GetDayBySeconds(long seconds) => (int)(seconds / DaySeconds);
    public static int GetDayInterval(long seconds1, long seconds2) => Math.Abs(GetDayBySeconds(seconds1) - GetDayBySeconds(seconds2));
    public static bool IsSameDay(long seconds1, long seconds2) => GetDayInterval(seconds1, seconds2) == 0;

    /// <summary>Unix seconds of the next midnight in UTC.</summary>
    public static long GetTomorrowTimestamp() => new DateTimeOffset(UtcNow.Date.AddDays(1), TimeSpan.Zero).ToUnixTimeSeconds();

    /// <summary>A stamp in milliseconds, in the device's zone.</summary>
    public static string GetTimeStampDateString(double timeStamp, string format) =>
        TimeZoneInfo.ConvertTimeFromUtc(DateTime.UnixEpoch.AddMilliseconds(timeStamp), Runtime.Current.Clocks.Zone).ToString(format, CultureInfo.InvariantCulture);

    public static string GetDateString() => Time.DeviceNow.ToString("G", CultureInfo.InvariantCulture);

    /// <summary>
    /// Fills %dd, %d, %hh, %h, %mm, %m, %ss, %s and %ms. The largest unit in the format takes all that larger ones would
    /// have had: "%mm:%ss" shows 62:05.
    /// </summary>
    public static string GetTimeString(string format, int seconds)
    {
        long h = seconds / 3600, m = seconds / 60, s = seconds, ms = seconds * 1000L;
        if (Fill(ref format, 'd', seconds / DaySeconds))
            h %= 24;
        if (Fill(ref format, 'h', h))
            m %= 60;
        if (Fill(ref format, 'm', m))
            s %= 60;
        if (Fill(ref format, 's', s))
            ms %= 1000;
        return format.Replace("%ms", Text(ms));

        static bool Fill(ref string format, char unit, long value)
        {
            // "%ms" is no "%m" with an s behind it.
            var single = unit == 'm' ? "%m(?!s)" : "%" + unit;
            var filled = format.Replace($"%{unit}{unit}", value.ToString("00", CultureInfo.InvariantCulture));
            if (filled == format)
                filled = Regex.Replace(format, single, Text(value));
            var found = filled != format;
            format = filled;
            return found;
        }
    }

    /// <summary>A key picked by the weights behind the keys; the last one when all weigh nothing.</summary>
    public static int RandomByWeight(IReadOnlyDictionary<int, int> weights)
    {
        if (weights.Count == 0)
            return 0;
        var index = PickIndex(weights.Values.ToArray());
        return index < 0 ? weights.Keys.Last() : weights.Keys.ElementAt(index);
    }

    /// <summary>An index picked by its weight; 0 when all weigh nothing.</summary>
    public static int RandomByWeight(IReadOnlyList<int> weights) => Math.Max(0, PickIndex(weights));

    /// <summary>All numbers from the first to the last, each once, in random order.</summary>
    public static List<int> GetRandomList(int beginInt, int endInt)
    {
        var numbers = endInt < beginInt ? [] : Enumerable.Range(beginInt, endInt - beginInt + 1).ToArray();
        Runtime.Current.Random.Shuffle(numbers);
        return [.. numbers];
    }

    public static string FormatNumber(long number) => number.ToString("N0", CultureInfo.InvariantCulture);
    public static string FormatNumber(float number) => number.ToString("N0", CultureInfo.InvariantCulture);
    public static string FormatMoney(float money) => "$" + money.ToString("N2", CultureInfo.InvariantCulture);

    public static string FormatSize(float bytes) => bytes switch
    {
        <= 0 => "0K",
        < 102.4f => "0.1K",
        < 1048576 => (bytes / 1024).ToString("F1", CultureInfo.InvariantCulture) + "K",
        _ => (bytes / 1048576).ToString("F1", CultureInfo.InvariantCulture) + "M",
    };

    public static string GetLevelDisplay(int levelId) => Text(levelId % 100);

    /// <summary>Takes out control signs and all signs beyond the first 65,536, which most emoji are.</summary>
    public static string Validate(string text) => RemoveEmoji(text, @"\p{C}");
    public static string RemoveEmoji(string text, string pattern) => Regex.Replace(text, pattern, "");

    /// <summary>Takes out emoji and leaves all scripts as they are.</summary>
    public static string ValidateEx(string text) => Emoji().Replace(text, "");

    public static string GetMD5Hash(string text) => Convert.ToHexString(MD5.HashData(Encoding.ASCII.GetBytes(text)));

    public static string ConvertJsonString(string text) => Json.ReadTree(text)?.ToJsonString(new() { WriteIndented = true, IndentSize = 4 }) ?? text;

    public static T[] ArrayAdd<T>(T[]? array, T item) => [.. array ?? [], item];
    public static T? ArrayFind<T>(T[]? array, Predicate<T> match) => array == null ? default : Array.Find(array, match);
    public static int ArrayFindIndex<T>(T[]? array, Predicate<T> match) => array == null ? -1 : Array.FindIndex(array, match);
    public static string ArrayToString<T>(T[]? array) => string.Join(",", array ?? []);

    /// <summary>The player's number as players see it and tell it to others.</summary>
    public static string PlayerIdToString(long playerId) => ((ulong)playerId + PlayerIdOffset).ToString("x", CultureInfo.InvariantCulture);
    public static long StringToPlayerId(string text) => (long)(ulong.Parse(text, NumberStyles.HexNumber, CultureInfo.InvariantCulture) - PlayerIdOffset);

    public static void SaveToLocal(string key, string data) =>
        Runtime.Current.Preferences.Set(key, Convert.ToBase64String(RijndaelManager.Instance.EncryptStringToBytes(data)));

    public static string ReadFromLocal(string key, string defaultData) => Runtime.Current.Preferences.Has(key)
        ? RijndaelManager.Instance.DecryptStringFromBytes(Convert.FromBase64String(Runtime.Current.Preferences.GetText(key)))
        : defaultData;

    /// <summary>The names and values of an address's query, as they stand. A part without exactly one "=" has no value.</summary>
    public static NameValueCollection ParseQueryString(string s)
    {
        var values = new NameValueCollection();
        foreach (var part in s[(s.IndexOf('?') + 1)..].Split('&'))
        {
            var pieces = part.Split('=');
            values.Add(pieces[0], pieces.Length == 2 ? pieces[1] : "");
        }
        return values;
    }

    public static bool IsDiskFull(Exception? error) => error?.HResult is unchecked((int)0x80070027) or unchecked((int)0x80070070) or 0x1c;

    /// <summary>Turns the rotation about the upright axis to the nearest right angle.</summary>
    public static void AmendBuildingRotation(SceneObject thing)
    {
        var angles = thing.LocalAngles;
        thing.LocalAngles = new Vector3(angles.X, MathF.Ceiling((angles.Y - 45) / 90) * 90 % 360, angles.Z);
    }

    /// <summary>An index picked by its weight; -1 when all weigh nothing.</summary>
    public static int PickIndex(IReadOnlyList<int> weights)
    {
        var total = 0;
        foreach (var weight in weights)
            total += weight;
        var pick = Chance.Range(0, total);
        for (var i = 0; i < weights.Count; i++)
            if ((pick -= weights[i]) < 0)
                return i;
        return -1;
    }

    static DateTime ToUtc(DateTime date) => date.Kind == DateTimeKind.Utc ? date : TimeZoneInfo.ConvertTimeToUtc(DateTime.SpecifyKind(date, DateTimeKind.Unspecified), Runtime.Current.Clocks.Zone);

    static string Text(long value) => value.ToString(CultureInfo.InvariantCulture);

    // Pictographs, flags, joiners and the signs that make others into pictures; no letters of any script.
    [GeneratedRegex(@"[\uD83C-\uD83E][\uDC00-\uDFFF]|[\u2600-\u27BF\u2B00-\u2BFF\uFE0F\u200D\u20E3]")]
    private static partial Regex Emoji();
}
