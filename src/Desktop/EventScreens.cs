/*
 * Sets up two events at chosen scores, so that their windows can be shown in those states. Each
 * screen shows a window, writes the score into the event's record, then destroys the window and
 * opens one that starts from the new values.
 */
namespace Willowmend.Desktop;

/// <summary>Events at their beginning and their end; their windows are drawn half way.</summary>
static class EventScreens
{
    public static IEnumerable<Screen> All =>
    [
        new("visit-tree-foot", () => ShowTree(0)) { Settles = 1 },
        new("visit-tree-jump", () => ShowTree(0, more: 10)) { Settles = 2.9 },
        new("visit-tree-top", () => ShowTree(239, more: 1)) { Settles = 4 },
        new("visit-boats-won", () => ShowRace(score: 500)) { Settles = 1 },
        new("visit-boats-lost", () => ShowRace(score: 7)) { Settles = 1 },
    ];

    /// <param name="more">The points that the monkey climbs now.</param>
    static void ShowTree(int score, int more = 0)
    {
        Screens.ShowWindow(UINameConst.UIClimbTreeMain);
        var record = ClimbTreeModel.Instance.Record;
        // Both scores start equal, so a gap between them can come only from AddScore below.
        record.TotalScore = record.LastScore = score;
        ClimbTreeModel.Instance.AddScore(more);
        ShowAnew(UINameConst.UIClimbTreeMain);
    }

    static void ShowRace(int score)
    {
        Screens.ShowWindow(UINameConst.UIPopupLevelRankingShow);
        var race = DailyRankModel.Instance.Record;
        (race.CurScore, race.IsShowEndView) = (score, false);
        // The race ends in another window than it began with, and that one is handed the record.
        UIManager.Instance.CloseWindow(UINameConst.UIPopupLevelRankingShow, destroy: true);
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupLevelRankingMain, race);
    }

    static void ShowAnew(string window)
    {
        UIManager.Instance.CloseWindow(window, destroy: true);
        UIManager.Instance.OpenHomeWindow(window);
    }
}
