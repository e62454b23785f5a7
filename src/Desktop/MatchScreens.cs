using Quelmar.Config.TMatch;
using TMatch;

namespace Willowmend.Desktop;

/// <summary>Levels of find three alike.</summary>
static class MatchScreens
{
    public static readonly Screen[] All =
    [
        .. new[] { 1, 12, 30 }.Select(level => new Screen($"match-{level:00}", () => Begin(level)) { Settles = 2.5 }),
    ];

    static void Begin(int level)
    {
        Screens.ShowHome();
        TMatchModel.HideVillage();
        var tables = TMatchConfigManager.Instance;
        var heap = tables.GetLayout(level, tables.GetLevel(level)!.layoutId)!;
        SceneFsm.mInstance.ChangeState(StatusType.TripleMatch, new FsmParamTMatch { level = level, layoutCfg = heap });
    }
}
