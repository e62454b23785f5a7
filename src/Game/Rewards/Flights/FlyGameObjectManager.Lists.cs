/// <summary>This part flies what came with something else, such as a mended place, all at once and while the player goes on.</summary>
public partial class FlyGameObjectManager
{
    const float BetweenThings = 0.2f, BetweenListIcons = 0.08f, ListIconSeconds = 1.5f;

    /// <summary>The kinds leave side by side, so far apart.</summary>
    const float KindWidth = 170;

    /// <summary>What flies to the bar, from left to right.</summary>
    static readonly UserData.ResourceId[] animShowRes =
        [UserData.ResourceId.Exp, UserData.ResourceId.Energy, UserData.ResourceId.Coin, UserData.ResourceId.RareDecoCoin];

    /// <summary>Flies all rewards, those of a kind together, and calls back when the last one has arrived.</summary>
    public void FlyObject(List<ResData>? resData, Action? flyEndCall)
    {
        var flying = 1;
        var kinds = ResData.AddUp(resData ?? []);
        var things = kinds.FindAll(static kind => !UserData.Instance.IsResource(kind.id));
        var currencies = kinds.Except(things).Where(static kind => kind.count > 0).OrderBy(static kind => Array.IndexOf(animShowRes, (UserData.ResourceId)kind.id)).ToList();
        for (var i = 0; i < currencies.Count; i++)
            if (CurrencyGroupManager.Instance.currencyController is { } bar && bar.GetIconTransform(currencies[i].id) is { } icon)
                FlyToBar(bar, icon, currencies[i], i - (currencies.Count - 1) / 2f);
        for (var i = 0; i < things.Count; i++)
            FlyThing(things[i], i * BetweenThings);
        Land();

        void FlyToBar(UICurrencyGroupController bar, SceneObject icon, ResData kind, float column)
        {
            flying++;
            var from = (UIHomeMainController.mainController?.FlyPos ?? Vector3.Zero) + new Vector3(column * KindWidth, 0, 0);
            FlyIcons(icon, bar, kind.id, kind.count, () => from + new Vector3(Chance.Range(-60, 60), Chance.Range(-50, 50), 0), BetweenListIcons, ListIconSeconds, Land);
            PlayNumEffect(from - new Vector3(0, 40, 0), kind.count);
        }

        void FlyThing(ResData thing, float delay)
        {
            flying++;
            After(delay, () => ItemFlyLogic(thing, Land));
        }

        void Land()
        {
            if (--flying == 0)
                flyEndCall?.Invoke();
        }
    }
}
