/// <summary>This part empties a reward window: resources fly to the currency bar, things to the reward box. Meanwhile nobody can touch anything.</summary>
public partial class FlyGameObjectManager
{
    const float BetweenItems = 0.2f;
    const float BetweenIcons = 0.05f;
    const float IconSeconds = 1.2f;
    const float RollSeconds = 0.7f;

    /// <summary>Flies all cells and calls back when the last one has arrived.</summary>
    public void FlyObject(List<RewardData> rewardDatas, UICurrencyGroupController? resController, Action? flyEndCall)
    {
        if (rewardDatas.Count == 0)
        {
            flyEndCall?.Invoke();
            return;
        }
        var wasOn = UIRoot.Instance.EnableEventSystem;
        var flight = StartRoutine(Fly(rewardDatas, resController, () =>
        {
            // Who had switched touches off before goes on doing so.
            if (wasOn)
                UIRoot.Instance.EnableEventSystem = true;
            flyEndCall?.Invoke();
        }));
        if (wasOn)
            Runtime.Current.Input.Switch.TurnOff(flight);
    }

    IEnumerator Fly(List<RewardData> cells, UICurrencyGroupController? bar, Action ended)
    {
        var (flying, items) = (cells.Count, 0);
        foreach (var cell in cells)
            if (!UserData.Instance.IsResource(cell.type))
                FlyItem(cell, BetweenItems * items++, Land);
            else if (cell.num > 0 && bar.Exists() && bar.GetIconTransform(cell.type) is { } icon)
                FlyIcons(icon, bar, cell, Land);
            else
                flying--;
        yield return Wait.Until(() => flying == 0);
        ended();

        void Land() => flying--;
    }

    void FlyIcons(SceneObject icon, UICurrencyGroupController bar, RewardData cell, Action landed)
    {
        var (from, goal, owned) = (cell.gameObject.Position, bar.GetResourcePosition(cell.type), UserData.Instance.GetRes(cell.type));
        cell.SetActive(false);
        PlayNumEffect(EffectRoot.PointToLocal(from) - new Vector3(0, 40, 0), cell.num);
        var count = Math.Min(cell.num, MostIcons);
        for (var i = 0; i < count; i++)
        {
            var index = i;
            var copy = icon.CopyLooks(EffectRoot, Placing.Reset);
            copy.ActiveSelf = true;
            copy.LocalPosition = EffectRoot.PointToLocal(from) + new Vector3(Chance.Range(-50, 50), Chance.Range(-10, 10), 0);
            copy.LocalScale = Vector3.Zero;
            var image = copy.Get<Image>()!;
            image.Color = Color.White.WithAlpha(0.4f);
            var (start, side) = (copy.Position, goal.X - copy.Position.X);
            var bend = start + new Vector3(Chance.Range(side / 3, side / 2), -Chance.Range(0.1f, 0.5f), 0);
            var leaves = i * 0.08f;
            new Sequence()
                .At(0, copy.ScaleTo(1, 0.08f).Ease(Ease.Linear))
                .At(leaves, image.FadeTo(1, 0.03f))
                .At(leaves, copy.MoveAlongWorld(Curve.Smooth(start, bend, goal), IconSeconds).Ease(Ease.QuartIn))
                .Delay(i * BetweenIcons)
                .WhenDone(() => Arrive(index, copy));
        }

        void Arrive(int index, SceneObject copy)
        {
            copy.Destroy();
            Welcome(bar, cell.type, goal);
            if (index == 0 && bar.Exists())
                bar.UpdateText(cell.type, cell.num, owned, RollSeconds);
            if (index == count - 1)
                After(0.25f, landed);
        }
    }

    /// <summary>The cell itself flies to where things of the board wait.</summary>
    void FlyItem(RewardData cell, float delay, Action landed)
    {
        var (thing, box) = (cell.gameObject, RewardBox());
        thing.SetParent(EffectRoot, Placing.KeepWorld);
        new Sequence().ThenWait(0.4f)
            .Then(thing.ScaleTo(0.6f, 0.6f))
            .With(thing.MoveToWorld(box?.Position ?? Vector3.Zero, 0.6f).Ease(Ease.BackIn))
            .Delay(delay)
            .WhenDone(() =>
            {
                WelcomeInBox(box);
                cell.SetActive(false);
                landed();
            });
    }
}
