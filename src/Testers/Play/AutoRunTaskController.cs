using Deco.World;

namespace Willowmend.Testers;

/// <summary>Plays the board like the other one, and mends the village with what it earns.</summary>
public sealed class AutoRunTaskController : BoardBot<AutoRunTaskController>
{
    const float LookSeconds = 0.5f;

    /// <summary>A place that the panel never offers is left alone after so many looks.</summary>
    const int MostLooks = 10;

    /// <summary>The first place that is open and that the player can pay.</summary>
    public static DecoNode? GetCanAffordNode() => DecoManager.Instance.CurrentWorld?.GetUnlockAndNotOwnedNodes().Values
        .SelectMany(static nodes => nodes).FirstOrDefault(static node => UserData.Instance.IsResource(node.Config.costId) && UserData.Instance.CanAford(node.Config.costId, node.Config.price));

    /// <summary>Buys one place after the other, then goes to the board.</summary>
    public async void CheckCanBuyNode()
    {
        for (var looks = 0; looks < MostLooks && GetCanAffordNode() is { } node;)
            looks = await CompletedNextDecorTask(node) ? 0 : looks + 1;
        if (SceneFsm.mInstance.GetCurrSceneType() == StatusType.Game)
            return;
        SceneFsm.mInstance.TransitionGame();
        await Wait.Seconds(waitTime);
    }

    /// <summary>Shows a place and buys it; false if it was not for sale yet.</summary>
    static async Task<bool> CompletedNextDecorTask(DecoNode node)
    {
        if (SceneFsm.mInstance.GetCurrSceneType() == StatusType.Game)
            SceneFsm.mInstance.BackHome();
        await Wait.Seconds(LookSeconds);
        DecoManager.Instance.SelectNode(node);
        await Wait.Seconds(LookSeconds);
        if (MainDecorationController.mainController?.Object.GetBelow<DecoBuyNodeView>() is not { } view || view.DecoNode != node)
            return false;
        var hidden = new TaskCompletionSource();
        using var listening = new Listening(hidden.SetResult);
        Say("开始买点");
        view.OnBuyNode();
        await hidden.Task;
        Say("买点结束回调");
        return true;
    }

    /// <summary>Hears when the panel has gone, once.</summary>
    sealed class Listening : IDisposable
    {
        readonly EventListeners events = new();

        public Listening(Action gone) => events.Add(EventEnum.HIDE_NODE_BUY, _ =>
        {
            events.Clear();
            gone();
        });

        public void Dispose() => events.Clear();
    }
}
