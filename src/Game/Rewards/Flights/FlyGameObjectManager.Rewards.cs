/// <summary>This part empties a reward window: resources fly to the currency bar, things to the reward box. Meanwhile nobody can touch anything.</summary>
public partial class FlyGameObjectManager
{
    const float BetweenItems = 0.2f;
    const float BetweenIcons = 0.05f;
    const float IconSeconds = 1.2f;
    const float RollSeconds = 0.7f;
    const double LongestFlight = 10;

    /// <summary>Flies all cells and calls back when the last one has arrived.</summary>
    public void FlyObject(List<RewardData> rewardDatas, UICurrencyGroupController? resController, Action? flyEndCall)
    {
        if (rewardDatas.Count == 0)
        {
            flyEndCall?.Invoke();
            return;
        }
        var input = Runtime.Current.Input.Switch;
        var goOn = input.Interrupt();
        var flight = StartRoutine(Fly(rewardDatas, resController, () =>
        {
            input.TurnOn();
            // Who had switched touches off before goes on doing so.
            goOn();
            flyEndCall?.Invoke();
        }));
        if (flight.IsRunning)
            input.TurnOff(flight, LongestFlight);
    }

    IEnumerator Fly(List<RewardData> cells, UICurrencyGroupController? bar, Action ended)
    {
        var (flying, items) = (cells.Count, 0);
        foreach (var cell in cells)
            if (!UserData.Instance.IsResource(cell.type))
                FlyItem(cell, BetweenItems * items++, Land);
            else if (cell.num > 0 && bar.Exists() && bar.GetIconTransform(cell.type) is { } icon)
                FlyCell(icon, bar, cell, Land);
            else
                flying--;
        yield return Wait.Until(() => flying == 0);
        ended();

        void Land() => flying--;
    }

    /// <summary>Icons leave the cell for the bar.</summary>
    void FlyCell(SceneObject icon, UICurrencyGroupController bar, RewardData cell, Action landed)
    {
        var place = EffectRoot.PointToLocal(cell.gameObject.Position);
        cell.SetActive(false);
        FlyIcons(icon, bar, cell.type, cell.num, () => place + new Vector3(Chance.Range(-50, 50), Chance.Range(-10, 10), 0), BetweenIcons, IconSeconds, landed);
        PlayNumEffect(place - new Vector3(0, 40, 0), cell.num);
    }

    /// <summary>Up to ten icons grow one after the other and fly to the bar, whose amount climbs when the first arrives.</summary>
    /// <param name="start">Where the next icon leaves, below <see cref="EffectRoot"/>.</param>
    void FlyIcons(SceneObject icon, UICurrencyGroupController bar, int id, int amount, Func<Vector3> start, float between, float seconds, Action landed)
    {
        var (goal, count) = (bar.GetResourcePosition(id), Math.Min(amount, MostIcons));
        bar.Await(id, amount);
        for (var i = 0; i < count; i++)
        {
            var index = i;
            var copy = icon.CopyLooks(EffectRoot, Placing.Reset);
            copy.ActiveSelf = true;
            copy.LocalPosition = start();
            copy.LocalScale = Vector3.Zero;
            var image = copy.Get<Image>()!;
            image.Color = Color.White.WithAlpha(0.4f);
            var (from, side) = (copy.Position, goal.X - copy.Position.X);
            var bend = from + new Vector3(Chance.Range(side / 3, side / 2), -Chance.Range(0.1f, 0.5f), 0);
            var leaves = i * 0.08f;
            new Sequence()
                .At(0, copy.ScaleTo(1, 0.08f).Ease(Ease.Linear))
                .At(leaves, image.FadeTo(1, 0.03f))
                .At(leaves, copy.MoveAlongWorld(Curve.Smooth(from, bend, goal), seconds).Ease(Ease.QuartIn))
                .Delay(i * between)
                .WhenDone(() => Arrive(index, copy));
        }

        void Arrive(int index, SceneObject copy)
        {
            copy.Destroy();
            Welcome(bar, id, goal);
            if (index == 0 && bar.Exists())
                bar.Arrive(id, amount, RollSeconds);
            if (index == count - 1)
                After(0.25f, landed);
        }
    }

    /// <summary>The cell itself flies to where things of the board wait.</summary>
    void FlyItem(RewardData cell, float delay, Action landed)
    {
        cell.gameObject.SetParent(EffectRoot, Placing.KeepWorld);
        FlyHome(cell.gameObject, RewardBox(), () =>
        {
            cell.SetActive(false);
            landed();
        }, delay);
    }
}
