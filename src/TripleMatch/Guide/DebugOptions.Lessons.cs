/*
 * Debug buttons that change the saved lesson records directly and switch teaching on or off
 * through DecoGuideManager.
 */
using Willowmend.Testers;

/// <summary>The lessons of the game on the ferry.</summary>
public sealed partial class DebugOptions
{
    static StorageDictionary<int, StorageDecoGuide> FerryLessons => Saved.DecorationGuide.GuideData;

    /// <summary>Those that are about one lesson take its id.</summary>
    internal static IReadOnlyList<DebugCfg> FerryLessonButtons { get; } =
    [
        new("关闭引导", static (_, _) => LetTeach(false)),
        new("打开引导", static (_, _) => LetTeach(true)),
        new("清除指定引导", static (id, _) => FerryLessons.Remove(NumberOf(id))),
        new("完成引导", static (id, _) =>
        {
            var lesson = FerryLessons.GetOrAdd(NumberOf(id));
            (lesson.Id, lesson.IsFinish) = (NumberOf(id), true);
            // Ends whatever lesson is running, even if it is another than the one just marked.
            DecoGuideManager.Instance.Reset();
        }),
        new("清除所有引导", static (_, _) => FerryLessons.Clear()),
    ];

    static void LetTeach(bool isOn)
    {
        DecoGuideManager.Instance.OpenGuide = isOn;
        // Runs for both settings, so switching teaching on also ends a running lesson.
        DecoGuideManager.Instance.Reset();
    }

    /// <summary>
    /// Text that is no whole number, or empty, throws.
    /// </summary>
    static int NumberOf(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
