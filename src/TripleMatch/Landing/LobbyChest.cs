namespace TMatch;

/// <summary>A chest on the landing. What levels bring fills it, and what is too much for it goes into the next one.</summary>
public abstract class LobbyChest : UIView
{
    /// <summary>The bar lets nothing through beyond these parts of it.</summary>
    const float LeastFill = 0.1f, MostFill = 0.9f;

    /// <summary>How far the light over the lid turns to either side.</summary>
    const float LightAngle = 120;
    const float MoveSeconds = 0.2f;

    readonly EventListeners events = new(EventDispatcher.Instance);
    [ComponentBinder("Fill")] Image fill = null!;
    [ComponentBinder("VFX")] SceneObject vfx = null!;
    [ComponentBinder("PlanText")] LocalizeText planText = null!;
    [ComponentBinder("ClaimButton")] Button claimButton = null!;

    protected sealed override bool IsChildView => true;

    /// <summary>The level that opens it to the player.</summary>
    protected abstract int Unlock { get; }
    protected abstract int Collected { get; }
    protected abstract int Needed { get; }
    protected abstract ChestRow Row { get; }

    protected abstract GameEventType Clicked { get; }
    protected abstract GameEventType Claimed { get; }
    protected abstract ItemChangeReason Reason { get; }

    bool IsFull => Collected >= Needed;

    protected override void OnViewOpen(UIViewParam? param)
    {
        base.OnViewOpen(param);
        Object.ActiveSelf = TMatchModel.Instance.GetMainLevel() >= Unlock;
        Object.Get<Button>()!.Clicked += OnClick;
        claimButton.Clicked += OnClick;
        UpdateProgress(isAni: false);
        events.Add<TMatchResultExecuteEvent>(result =>
        {
            if (result.ExecuteType == TMatchResultExecuteType.Last && result.LevelData.win)
                Collect(result.LevelData);
        });
    }

    protected override void OnViewDestroy()
    {
        events.Clear();
        base.OnViewDestroy();
    }

    /// <summary>Adds what a won level brings, and shows it.</summary>
    protected abstract void Collect(TMatchLevelData level);

    /// <summary>Takes the chest's price off what was collected. The next one stands there.</summary>
    protected abstract void GoOn();

    protected abstract void OpenPrizes(UIGetRewardParam prizes);

    /// <summary>Says what the chest waits for.</summary>
    protected abstract void Explain();

    protected void UpdateProgress(bool isAni)
    {
        var part = Math.Min((float)Collected / Needed, 1);
        var filled = float.Lerp(LeastFill, MostFill, part);
        planText.SetText($"{Math.Min(Collected, Needed)}/{Needed}");
        fill.Object.KillTweens();
        fill.KillTweens();
        if (!isAni)
        {
            fill.FillAmount = filled;
            claimButton.Object.ActiveSelf = IsFull;
            return;
        }
        fill.FillTo(filled, MoveSeconds);
        vfx.ActiveSelf = true;
        vfx.KillTweens();
        vfx.TurnTo(new(0, 0, float.Lerp(LightAngle, -LightAngle, part)), MoveSeconds).WhenDone(() =>
        {
            vfx.ActiveSelf = false;
            claimButton.Object.ActiveSelf = IsFull;
        });
    }

    void OnClick()
    {
        AudioManager.Instance.PlayBtnTap();
        GameBIManager.Instance.SendGameEvent(Clicked);
        if (!IsFull)
        {
            Explain();
            return;
        }
        var prizes = Draw();
        OpenPrizes(new()
        {
            itemDatas = prizes,
            itemChangeReasonArgs = new(Reason),
            closeAction = () =>
            {
                if (this.Exists())
                    UpdateProgress(isAni: false);
            },
        });
        GoOn();
        GameBIManager.Instance.SendGameEvent(Claimed, string.Join(',', prizes.Select(static prize => prize.id)), string.Join(',', prizes.Select(static prize => prize.cnt)));
    }

    /// <summary>One thing at most of each of the chest's lists.</summary>
    List<ItemData> Draw()
    {
        var (row, drawn) = (Row, new List<ItemData>());
        foreach (var (ids, counts, percents) in new[]
        {
            (row.randomRewardID1, row.randomRewardCnt1, row.randomRewardPro1),
            (row.randomRewardID2, row.randomRewardCnt2, row.randomRewardPro2),
            (row.randomRewardID3, row.randomRewardCnt3, row.randomRewardPro3),
        })
            if (CommonUtils.GetRandomWeightResult(percents) is var place && place < ids.Length)
                drawn.Add(new(ids[place], counts[place]));
        return drawn;
    }
}
