/// <summary>
/// Shows how an order is filled: its things fly from the board to the card, the neighbour thanks, and the pay flies to where
/// it is kept. Only then the card goes. Whatever cuts this short, nothing is lost: it has all happened.
/// </summary>
public sealed class OrderShow(MergeTaskTipsItem card, FilledOrder filled) : IPictured
{
    const int FewIcons = 5;
    const float ThingSeconds = 0.8f, PaySeconds = 1, OfferSeconds = 1, BetweenFew = 0.3f, BetweenMany = 0.1f;

    readonly StorageTaskItem order = filled.Order;
    readonly UICurrencyGroupController? purse = CurrencyGroupManager.Instance.currencyController;
    int onTheWay = filled.Things.Count;

    /// <summary>Somebody who waited gets what was asked for.</summary>
    public static IEnumerable<Moment> Moments => new[] { 0, 0.67, 1.05, 2.15, 3.17, 3.86 }.Select(static seconds => new Moment($"order-{seconds * 1000:0000}", FillSample)
    {
        Settles = seconds,
    });

    static FlyGameObjectManager Flights => FlyGameObjectManager.Instance;

    static void FillSample()
    {
        WindowSamples.Open(UINameConst.MergeMain);
        MergeManager.Instance.SetNewBoardItem(34, 1002, (int)MergeItemStatus.open, RefreshItemSource.notDeal);
        for (var frame = 0; frame < 90; frame++)
            Runtime.Current.Frame();
        MergeTaskTipsController.Instance!.GetTaskItemByIndex(0)!.OnCompleteButton();
    }

    public void Begin()
    {
        AudioManager.Instance.PlaySound(SoundId.Reward);
        AwaitPay(1);
        if (filled.Things.Count == 0)
            Thank();
        for (var i = 0; i < filled.Things.Count; i++)
        {
            var (cell, id) = filled.Things[i];
            var slot = card.SlotFor(i, id);
            Flights.FlyObject(cell, id, MergeMainController.Instance!.MergeBoard.IndexToPosition(cell), slot, ThingSeconds, () => Land(slot));
        }
    }

    void Land(SceneObject slot)
    {
        if (slot.Exists())
            Flights.PlayHintStarsEffect(slot.Position);
        if (--onTheWay == 0)
            Thank();
    }

    /// <summary>The purse tells of the pay when it arrives, not while the things are still on their way to the card.</summary>
    void AwaitPay(int times)
    {
        for (var i = 0; i < order.RewardTypes.Count; i++)
            purse?.Await(order.RewardTypes[i], order.RewardNums[i] * times);
    }

    void Thank()
    {
        AwaitPay(-1);
        // Who has left the board sees it in the purse.
        if (!card.Exists() || !card.Object.IsActive || card.StorageTaskItem != order)
        {
            End();
            return;
        }
        ShakeManager.Instance.ShakeLight();
        card.PlayShake();
        MergeMainController.Instance?.PigBoxController.Collect(card.completButton.Position);
        foreach (var (extra, count) in filled.Extras)
            if (extra.Show is { } show)
                show(card.BadgeOf(extra), count);
            else if (!UserData.Instance.IsResource(extra.Id))
                Flights.FlyCurrency(extra.Id, count, card.completButton.Position, PaySeconds, showEffect: false, delayTime: Between(count));
        for (var i = 0; i < order.RewardTypes.Count; i++)
            FlyPay(order.RewardTypes[i], order.RewardNums[i], card.PayPlace(i).Position, i == order.RewardTypes.Count - 1 ? End : null);
        if (order.RewardTypes.Count == 0)
            End();
    }

    static void FlyPay(int id, int count, Vector3 from, Action? landed)
    {
        var kind = (UserData.ResourceId)id;
        if (kind is UserData.ResourceId.Seal or UserData.ResourceId.Dolphin && MergeMainController.Instance is { } board)
            Flights.FlyObject(id, from, board.backTrans, ThingSeconds, ThingSeconds, landed, showEffect: true, srcScale: 1, destScale: 0.7f, showBgEffect: true);
        else if (UserData.Instance.IsResource(id))
            Flights.FlyCurrency(CurrencyGroupManager.Instance.currencyController, kind, count, new(from.X, from.Y), PaySeconds, showNum: false, showEffect: true, Between(count), landed);
        else
            Flights.FlyIntoRewardBox(id, from, landed);
    }

    static float Between(int count) => count < FewIcons ? BetweenFew : BetweenMany;

    /// <summary>The card may show another order by now, or the board may have been left; then the table has been set anew.</summary>
    void End()
    {
        if (!card.Exists() || card.StorageTaskItem != order)
            return;
        TaskModuleManager.Instance.CurMergeTask = null;
        if (MergeTaskTipsController.Instance is not { IsActive: true } bar)
            return;
        bar.CompleteTask(card, filled.FollowUps);
        bar.After(OfferSeconds, BackHomeControl.BetweenOrders);
    }
}
