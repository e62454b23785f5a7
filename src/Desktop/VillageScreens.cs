using System.Collections;
using System.Numerics;
using Deco.Graphic;
using Deco.World;
using Decoration;
using Decoration.DynamicMap;
using Framework;
using ZorvanSDK.Storage;

namespace Willowmend.Desktop;

/// <summary>The village by itself: all of it, and each of its areas, before it is restored and in each of its looks.</summary>
static class VillageScreens
{
    const int NobodyWasThere = -1;

    /// <summary>The area that the mermaid has mended comes last.</summary>
    const int River = 999;

    /// <summary>What there is of the land, in world units.</summary>
    static readonly Vector2 land = new(26, 40.5f);

    static readonly string[] looks = ["plain", "playful", "grand"];

    internal static IEnumerable<Screen> All(Action<Action> enter) =>
    [
        Map("village-new", () => Show(enter, NobodyWasThere, 0)),
        Map("village-now", () => Show(enter, 3, 0)),
        Map("village-restored", () => ShowWhole(enter)),
        .. from area in Enumerable.Range(1, 10)
           from look in Enumerable.Range(-1, looks.Length + 1)
           let id = area == 10 ? River : 100 + area
           select new Screen($"village-{id}-{(look < 0 ? "ruin" : looks[look])}", () => Show(enter, look < 0 ? area - 1 : area, Math.Max(0, look), id)),
        .. from moment in Enumerable.Range(1, 2)
           select new Screen($"village-builds-{moment}", () => Build(enter)) { Settles = 0.8 + moment * 0.2 },
        .. from moment in Enumerable.Range(1, 6)
           select new Screen($"village-appears-{moment}", () => Exchange(enter, 1, static look => look.PlayShowAnimation())) { Settles = moment * 0.18 },
        .. from moment in Enumerable.Range(1, 4)
           select new Screen($"village-goes-{moment}", () => Exchange(enter, NobodyWasThere, static look => look.Hide(playAnim: true))) { Settles = moment * 0.18 },
    ];

    /// <summary>The village at the end of the road, with all that its scenes leave there.</summary>
    static void ShowWhole(Action<Action> enter)
    {
        Show(enter, 9, 0);
        Saved.Home.StoryMovieData.FinishedId.AddRange(Screens.Scenes);
        StoryMovieSubSystem.Instance.ShowTraces();
    }

    static Screen Map(string name, Action show) => new(name, show) { Size = land * 40 };

    /// <summary>Everybody lends a hand at the mailbox.</summary>
    static void Build(Action<Action> enter)
    {
        Show(enter, NobodyWasThere, 0, 101);
        PlayerManager.Instance.PlayAnimation(DecoWorld.AreaLib[101].Nodes.First(), isDeco: true);
    }

    /// <summary>Lets all looks of the yard appear, or go, piece by piece.</summary>
    static void Exchange(Action<Action> enter, int restored, Func<DecoItemGraphic, IEnumerator> play)
    {
        Show(enter, restored, 1, 101);
        foreach (var node in DecoWorld.AreaLib[101].Nodes)
            CoroutineManager.Instance.StartCoroutine(play(node.CurrentItem!.Graphic));
    }

    /// <summary>Enters the village with so many areas restored in a look, and looks at one of them or at all.</summary>
    static void Show(Action<Action> enter, int restored, int look, int area = 0)
    {
        enter(() => SampleGame.RestoreVillage(restored, look));
        Runtime.Current.Interface.Root.ActiveSelf = false;
        if (area > 0)
        {
            DecoManager.Instance.CurrentWorld!.PreviewModeArea(area, animate: false);
            Load();
            return;
        }
        var camera = DecoSceneRoot.Instance.mSceneCamera;
        (camera.HalfHeight, camera.Aspect) = (land.Y / 2, land.X / land.Y);
        camera.Object.Position = new(8, 7.68f, camera.Object.Position.Z);
        Load();
    }

    /// <summary>Has all that is open there at once, where players see it come while they move the map.</summary>
    static void Load()
    {
        DynamicMapManager.Instance.PauseLogic = true;
        foreach (var node in DecoWorld.NodeLib.Values.Where(node => node.Area.IsUnlock))
        {
            node.CurrentItem?.LoadGraphic(node.GameObject);
            node.Show(playNormalAnim: true);
        }
    }
}
