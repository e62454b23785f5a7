namespace Willowmend.Stories;

/// <summary>What he can touch, and how he comes to rest.</summary>
sealed partial class RestlessPlayer
{
    const int MostAnswers = 150;

    /// <summary>What ends a level, what leads from the ferry to the village, and from its other pages to that.</summary>
    static readonly string[] waysOut = ["QuitButton", "ExitButton", "Main"];

    static readonly (int Bar, UserData.ResourceId Resource)[] bars =
        [(0, UserData.ResourceId.Coin), (1, UserData.ResourceId.Energy), (2, UserData.ResourceId.Diamond), (3, UserData.ResourceId.RareDecoCoin)];

    bool IsFree => Top == null && !GuideSubSystem.Instance.IsShowingGuide()
        && (game.CanTouch("UIHomeMain/Root/BottomGroup/Middle/Play") || game.CanTouch("MergeMain/Root/BottomGroup/BackBtn"));

    /// <summary>Answers all that is there, until nothing wants him any more. Then the windows must tell the truth.</summary>
    void Rest()
    {
        for (var i = 0; !IsFree || !IsQuiet(); i++)
        {
            if (i == MostAnswers)
                Fail("There is no end of it");
            Do(Aim() != null ? ($"follows {GuideSubSystem.Instance.CurrentConfig?.id}", Follow)
                : chance.Next(2) == 0 && WayOut() is { } way ? ("leaves", () => game.Tap(PlaceOf(way)))
                : chance.Next(2) == 0 && !SceneFsm.mInstance.IsAtDoor ? ("goes back", game.PressBack)
                : ("answers", Touch));
            game.Wait(0.7);
            Look();
        }
        if (game.Scene == StatusType.Game)
            BoardStory.AssertBooksBalance();
        // Coins may still be on their way.
        for (var i = 0; i < 5 && FindWrongBar() != null; i++)
            game.Wait(1);
        if (FindWrongBar() is { } error)
            Fail(error);
    }

    string? FindWrongBar() => bars
        .Select(bar => (bar.Resource, Has: Story.Owned((int)bar.Resource), game.See($"UICurrencyGroup/Root/ResourcesGroup/CurrencyBarGroup{bar.Bar}/Text")?.Get<Label>()!.Text))
        .Where(static bar => bar.Text != null && bar.Text != Utils.FormatNumber(bar.Has))
        .Select(static bar => $"The bar shows {bar.Text} {bar.Resource} in place of {bar.Has}").FirstOrDefault();

    SceneObject? WayOut() => waysOut.Select(name => Buttons().FirstOrDefault(button => button.Name == name)).FirstOrDefault(static way => way != null);

    bool IsQuiet()
    {
        game.Wait(3);
        Look();
        return IsFree;
    }

    bool CanDoSomething() => StoryMovieSubSystem.Instance.IsShowing
        || game.Runtime.Input.Switch.IsOn && (Top is UIGuidePortraitController && Aim() != null || Buttons().Any(IsInReach));

    /// <summary>
    /// It belongs to the uppermost window, unless that has none to touch or lies in the village while he is on the ferry. A notice
    /// may lie over that window, too.
    /// </summary>
    bool IsInReach(SceneObject button) => game.Scene is StatusType.TripleMatchEntry or StatusType.TripleMatch || Top is not { } top || button.IsBelow(top.Object)
        || button.GetAbove<UIPopupNoticeController>() != null || top.Object.GetBelow<Button>() == null;

    /// <summary>A button that can be touched, in any window alike.</summary>
    SceneObject? AnyButton()
    {
        var windows = Buttons().GroupBy(static button => button.GetAbove<UIWindow>()).ToList();
        return windows.Count == 0 ? null : Pick(Pick(windows).ToList());
    }

    T Pick<T>(IReadOnlyList<T> all) => all[chance.Next(all.Count)];

    IEnumerable<SceneObject> Buttons() => game.Runtime.Interface.Root.GetAllBelow<Button>().Select(static button => button.Object).Where(game.CanTouch);

    static Vector2 PlaceOf(SceneObject? element) => element == null ? default : Interface.ToScreen(TutorialMask.Middle(element));

    /// <summary>Does what a lesson shows.</summary>
    void Follow()
    {
        if (Aim() is var (from, to))
            game.Drag(from, to);
    }

    /// <summary>Where a lesson wants a finger to go down, and where to lift it; null when there is none in sight.</summary>
    (Vector2 From, Vector2 To)? Aim()
    {
        var guide = GuideSubSystem.Instance;
        if (game.See("UIGuidePortrait") == null || guide.CurrentConfig is not { } step)
            return null;
        if (step.blockAll)
            return (default, default);
        if (guide.IsTargetTypeGuide(GuideTargetType.MergeItem) && MergeMainController.Instance is { } window && guide.MergeStartIndex() >= 0)
            return (Interface.ToScreen(window.MergeBoard.IndexToPosition(guide.MergeStartIndex())), Interface.ToScreen(window.MergeBoard.IndexToPosition(guide.MergeEndIndex())));
        if (game.See("UIGuidePortrait/Arrow") is not { } arrow || !new Box(Vector2.Zero, Layout.Size).Contains(PlaceOf(arrow)))
            return null;
        return (Interface.ToScreen(arrow.Position), Interface.ToScreen(arrow.Position));
    }
}
