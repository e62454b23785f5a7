using TMatch;
using ZorvanSDK.Storage;

namespace Willowmend.Desktop;

/// <summary>Levels of find three alike.</summary>
static class MatchScreens
{
    public static readonly Screen[] All =
    [
        .. new[] { 1, 12, 30 }.Select(level => new Screen($"match-{level:00}", () => Begin(level)) { Settles = 2.5 }),
        .. TMatch.WindowSamples.Paths.Select(path => new Screen($"match-{path[(path.LastIndexOf('/') + 1)..]}", () => ShowWindow(path)) { Settles = 1.8 }),
    ];

    static void ShowWindow(string path)
    {
        Begin(30);
        Screens.WaitFor(() => UIViewSystem.Instance.Get<UITMatchMainController>() is { Tasks.Count: > 0 });
        TMatch.WindowSamples.Open(path);
    }

    static void Begin(int level)
    {
        Screens.ShowHome();
        Runtime.Current.Frame();
        TMatchModel.HideVillage();
        StorageManager.Instance.GetStorage<StorageTMatch>().MainLevel = level;
        SceneFsm.mInstance.ChangeState(StatusType.TripleMatch, TMatchModel.Instance.NextLevel());
    }
}
