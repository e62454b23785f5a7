/// <summary>This part empties a reward window: resources fly to the currency bar, things to the reward box, and the player goes on.</summary>
public partial class FlyGameObjectManager
{
    const float BetweenItems = 0.2f;
    const float BetweenIcons = 0.05f;
    const float IconSeconds = 1.2f;
    const float RollSeconds = 0.7f;

    /// <summary>Flies all cells. What has no place to fly to stays behind.</summary>
    public void FlyObject(List<RewardData> rewardDatas, UICurrencyGroupController? resController)
    {
        var items = 0;
        foreach (var cell in rewardDatas)
            if (!UserData.Instance.IsResource(cell.type))
                FlyItem(cell, BetweenItems * items++);
            else if (cell.num > 0 && resController.Exists() && resController.GetIconTransform(cell.type) is { } icon)
                FlyCell(icon, resController, cell);
    }

    /// <summary>Icons leave the cell for the bar.</summary>
    void FlyCell(SceneObject icon, UICurrencyGroupController bar, RewardData cell)
    {
        var place = EffectRoot.PointToLocal(cell.gameObject.Position);
        cell.SetActive(false);
        FlyIcons(icon, bar, cell.type, cell.num, () => place + new Vector3(Chance.Range(-50, 50), Chance.Range(-10, 10), 0), BetweenIcons, IconSeconds);
        PlayNumEffect(place - new Vector3(0, 40, 0), cell.num);
    }

    /// <summary>Up to ten icons grow one after the other and fly to the bar, whose amount climbs when the first arrives.</summary>
    /// <param name="start">Where the next icon leaves, below <see cref="EffectRoot"/>.</param>
    void FlyIcons(SceneObject icon, UICurrencyGroupController bar, int id, int amount, Func<Vector3> start, float between, float seconds, Action? landed = null)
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
            if (index == count - 1 && landed != null)
                After(0.25f, landed);
        }
    }

    /// <summary>The cell flies as it is to where things of the board wait.</summary>
    void FlyItem(RewardData cell, float delay)
    {
        var copy = cell.gameObject.CopyLooks(EffectRoot, Placing.KeepWorld);
        cell.SetActive(false);
        FlyHome(copy, RewardBox(), copy.Destroy, delay);
    }
}
