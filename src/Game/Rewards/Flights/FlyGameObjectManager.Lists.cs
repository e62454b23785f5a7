/// <summary>This part flies what came with something else, such as a mended place: one reward after the other, while nobody can touch anything.</summary>
public partial class FlyGameObjectManager
{
    const float BetweenRewards = 0.2f, BetweenListIcons = 0.08f, ListIconSeconds = 1.5f, RestAfterList = 0.3f;

    /// <summary>Rewards that each have the player's eye for themselves, in this order. The others follow together.</summary>
    static readonly UserData.ResourceId[] animShowRes =
        [UserData.ResourceId.Exp, UserData.ResourceId.Energy, UserData.ResourceId.Coin, UserData.ResourceId.RareDecoCoin];

    /// <summary>Flies all rewards, those of a kind together, and calls back when the last one has arrived.</summary>
    public void FlyObject(List<ResData>? resData, Action? flyEndCall)
    {
        var totals = new OrderedDictionary<int, int>();
        foreach (var reward in resData ?? [])
            totals[reward.id] = totals.GetValueOrDefault(reward.id) + reward.count;
        if (totals.Count == 0)
            flyEndCall?.Invoke();
        else
            Untouched(ended => Fly(totals, ended), flyEndCall);
    }

    IEnumerator Fly(OrderedDictionary<int, int> totals, Action ended)
    {
        var flying = 0;
        foreach (var id in animShowRes)
            if (totals.Remove((int)id, out var count))
            {
                Start((int)id, count);
                yield return Wait.Until(() => flying == 0);
            }
        foreach (var (id, count) in totals)
        {
            Start(id, count);
            yield return Wait.Seconds(BetweenRewards);
        }
        yield return Wait.Until(() => flying == 0);
        yield return Wait.Seconds(RestAfterList);
        ended();

        void Start(int id, int count)
        {
            flying++;
            if (!UserData.Instance.IsResource(id))
                ItemFlyLogic(new(id, count), Land);
            else if (count > 0 && CurrencyGroupManager.Instance.currencyController is { } bar && bar.GetIconTransform(id) is { } icon)
            {
                var anchor = UIHomeMainController.mainController?.FlyPos ?? Vector3.Zero;
                FlyIcons(icon, bar, id, count, () => anchor + new Vector3(Chance.Range(-100, 100), Chance.Range(-50, 50), 0), BetweenListIcons, ListIconSeconds, Land);
                PlayNumEffect(anchor - new Vector3(0, 40, 0), count);
            }
            else
                Land();
        }

        void Land() => flying--;
    }
}
