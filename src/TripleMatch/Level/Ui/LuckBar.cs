namespace TMatch;

/// <summary>Shows how many levels were won in a row, and what Biscuit drops for them.</summary>
static class LuckBar
{
    public static void Show(SceneObject group, string rows)
    {
        var wins = Saved.TMatch.GlodenHatter.WinningStreakCnt;
        group.Find("Slider")!.Get<Slider>()!.Value = TMatchConfigManager.Instance.GetGlodenHatterByTimes(wins)?.times switch
        {
            null => 0,
            1 => 0.25f,
            2 => 0.62f,
            var times => times.Value / 3f,
        };
        var gifts = TMatchConfigManager.Instance.GlodenHatterList;
        for (var i = 0; i < gifts.Count; i++)
        {
            var item = group.Find($"{rows}/Item{i + 1}")!;
            item.Find("Prop1/NumberText")!.Get<Label>()!.Text = $"{gifts[i].rewardCnt[0]}";
            item.Find("Prop2/NumberText")!.Get<Label>()!.Text = $"{gifts[i].rewardCnt[1]}";
            item.Find("ON")!.ActiveSelf = wins > i;
        }
    }
}
