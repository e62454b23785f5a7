namespace Willowmend.Testers;

/// <summary>Plays the board like the other one, and mends the village with what it earns.</summary>
public sealed class AutoRunTaskController : BoardBot<AutoRunTaskController>
{
    const float LookSeconds = 0.5f;

    /// <summary>A place that the panel never offers is left alone after so many looks.</summary>
    const int MostLooks = 10;

    readonly EventListeners events = new();

    /// <summary>Places that could be paid and were never offered.</summary>
    readonly HashSet<int> leftAlone = [];
    bool isMending, hasPanelGone;

    /// <summary>The first place that is open and that the player can pay.</summary>
    public static DecoNode? GetCanAffordNode() => DecoManager.Instance.CurrentWorld?.GetUnlockAndNotOwnedNodes().Values
        .SelectMany(static nodes => nodes).FirstOrDefault(static node => UserData.Instance.IsResource(node.Config.costId) && UserData.Instance.CanAford(node.Config.costId, node.Config.price));

    /// <summary>Buys one place after the other, then goes to the board. Switched off, it stays where it is after the place that it is at.</summary>
    async void CheckCanBuyNode()
    {
        isMending = true;
        try
        {
            for (var looks = 0; Enable && looks < MostLooks && GetCanAffordNode() is { } node;)
                looks = await CompletedNextDecorTask(node) ? 0 : looks + 1;
            if (!Enable)
                return;
            if (GetCanAffordNode() is { } closed)
                leftAlone.Add(closed.Id);
            if (SceneFsm.mInstance.GetCurrSceneType() != StatusType.Game)
                SceneFsm.mInstance.TransitionGame();
            await Until(static () => SceneFsm.mInstance.GetCurrSceneType() == StatusType.Game);
        }
        catch (Exception error)
        {
            Log.Error("AutoMerge 未知错误", error);
        }
        finally
        {
            isMending = false;
        }
    }

    protected override void Created() => events.Add<NodeLeft>(_ => hasPanelGone = true);

    protected override void Updated()
    {
        if (Enable && !isMending && SceneFsm.mInstance.GetCurrSceneType() is StatusType.Game or StatusType.Home && GetCanAffordNode() is { } node && !leftAlone.Contains(node.Id))
            CheckCanBuyNode();
        else if (!isMending)
            base.Updated();
    }

    protected override void Destroyed() => events.Clear();

    /// <summary>Shows a place and buys it; false if it was not for sale yet.</summary>
    async Task<bool> CompletedNextDecorTask(DecoNode node)
    {
        if (SceneFsm.mInstance.GetCurrSceneType() == StatusType.Game)
            SceneFsm.mInstance.BackHome();
        await Until(static () => SceneFsm.mInstance.IsHome);
        await Wait.Seconds(LookSeconds);
        ReadOn();
        DecoManager.Instance.SelectNode(node);
        await Wait.Seconds(LookSeconds);
        if (MainDecorationController.mainController?.Object.GetBelow<DecoBuyNodeView>() is not { } view || view.DecoNode != node)
            return false;
        hasPanelGone = false;
        Say("开始买点");
        view.OnBuyNode();
        await Until(() => hasPanelGone);
        Say("买点结束回调");
        return true;
    }

    /// <summary>Waits, and takes as read what comes up meanwhile.</summary>
    static async Task Until(Func<bool> isSo)
    {
        while (!isSo())
        {
            await Wait.Seconds(LookSeconds);
            ReadOn();
        }
    }

    /// <summary>Ends a talk or a scene, closes a window, or keeps the look that is offered first.</summary>
    static void ReadOn()
    {
        if (StorySubSystem.Instance.IsShowing)
            StorySubSystem.Instance.ExitStory();
        else if (!StoryMovieSubSystem.Instance.Skip() && !ClosePopUp() && MainDecorationController.mainController?.Object.GetBelow<DecoChoseNodeView>() is { } looks
            && CanTouch(looks.Object.Find("SelectFurnituresGroup/SureSelectButton")!))
            looks.OnClickOk();
    }

    static bool CanTouch(SceneObject button) =>
        button.IsActive && Runtime.Current.Input.Switch.IsOn && Runtime.Current.Interface.ElementAt(Interface.ToScreen(button.Position))?.IsBelow(button) == true;
}
