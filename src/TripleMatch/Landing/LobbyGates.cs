namespace TMatch;

/// <summary>The landing's group of further events. What they lead to is still to come, so the landing hides their buttons.</summary>
public sealed class UILobbyMainViewActivity : UIView
{
    [ComponentBinder("ButtonStarChallenge")] SceneObject starChallenge = null!;

    protected override bool IsChildView => true;

    protected override void OnViewOpen(UIViewParam? param)
    {
        base.OnViewOpen(param);
        AddChildView<StarChallengeGateView>(starChallenge);
    }
}

/// <summary>A contest for stars: shows those of a won level while one runs.</summary>
public sealed class StarChallengeGateView : UIView
{
    readonly EventListeners events = new(EventDispatcher.Instance);

    /// <summary>The player takes part.</summary>
    public bool isInCollecting { get; set; }

    protected override bool IsChildView => true;

    protected override void OnViewOpen(UIViewParam? param)
    {
        base.OnViewOpen(param);
        events.Add<TMatchResultExecuteEvent>(result =>
        {
            if (isInCollecting && result is { ExecuteType: TMatchResultExecuteType.Last, LevelData.win: true })
                AddedNumber.Show(Object.Find("UIActivityAddItems")!, StarCurrencyModel.Instance.GetStarCnt(result.LevelData.layoutCfg.levelTimes, result.LevelData.LastTimes)).WrapErrors();
        });
    }

    protected override void OnViewDestroy()
    {
        events.Clear();
        base.OnViewDestroy();
    }
}
