/// <summary>Base of the windows that show the river with its five boats.</summary>
public abstract class RaceWindow : EventWindow
{
    const string Rows = "Prefabs/Activity/LevelRanking/LevelRanking";

    /// <summary>The second one is the player's.</summary>
    static readonly string[] boats = ["Boat_1", "Boat_3", "Boat_4", "Boat_5"];

    readonly EventListeners events = new();

    /// <summary>The boats in their order, the first one first.</summary>
    List<UIDailyRankItem> rows = [];
    StorageDailyRank race = null!;

    protected static DailyRankModel Model => DailyRankModel.Instance;

    public override void UpdateCanvasSortOrder() => rows.ForEach(row => row.SetOrder(Canvas.Order + 1));

    /// <summary>Shows a race as it is, and then whatever changes in it.</summary>
    protected void ShowRace(StorageDailyRank shown)
    {
        race = shown;
        var list = GetItem("Root/MainGroup/Scroll View/Viewport/Content")!;
        rows = [Make("SelfItem", "ui_common_me", race.CurScore, isSelf: true)];
        foreach (var (robot, boat) in race.Robots.Zip(boats))
        {
            rows.Add(Make("OtherItem", robot.RobotName, robot.CurScore, isSelf: false));
            rows[^1].SetBoat(boat);
        }
        UpdateCanvasSortOrder();
        ShowPrizes(GetItem("Root/BGGroup")!, race);
        Refresh(isMoving: false);
        events.Add(EventEnum.DAILY_RANK_UPDATE, _ => Refresh(isMoving: true));

        UIDailyRankItem Make(string template, string name, int score, bool isSelf)
        {
            var row = ResourcesManager.Instance.LoadResource<Template>(Rows + template)!.Make(list).GetOrAdd<UIDailyRankItem>();
            LocalizeText.AddBelow(row.Object);
            row.InitData(name, score, isSelf, race);
            return row;
        }
    }

    protected override void Destroyed() => events.Clear();

    /// <summary>The points that the player is shown with.</summary>
    protected virtual int OwnScore => race.CurScore;

    /// <summary>The player has passed somebody.</summary>
    protected virtual void OnOvertaken() { }

    /// <summary>Shows what the first place wins.</summary>
    internal static void ShowPrizes(SceneObject jetty, StorageDailyRank race)
    {
        var prizes = DailyRankModel.GetRankReward(1, race);
        for (var i = 0; i < jetty.Children.Count; i++)
        {
            jetty.Children[i].ActiveSelf = i < prizes.Count;
            if (i < prizes.Count)
                ShowPrize(jetty.Children[i], prizes[i]);
        }
    }

    static void ShowPrize(SceneObject cell, ResData prize)
    {
        cell.Find("Image")!.Get<Image>()!.Sprite = UserData.GetResourceIcon(prize.id, UserData.ResourceSubType.Big);
        cell.Find("Num")!.Get<Label>()!.Text = RewardData.AmountText(prize.id, prize.count);
    }

    /// <summary>Puts the boats in order. Of equals the one that was ahead stays there; but nobody is first beside the player.</summary>
    protected void Refresh(bool isMoving)
    {
        var place = rows.FindIndex(static row => row.IsSelf);
        rows = [.. rows.Select(row => (Row: row, Score: ScoreOf(row))).OrderByDescending(static one => one.Score).Select(static one => one.Row)];
        if (rows is [var first, { IsSelf: true } second, ..] && ScoreOf(first) == ScoreOf(second))
            (rows[0], rows[1]) = (second, first);
        for (var i = 0; i < rows.Count; i++)
        {
            rows[i].UpdateData(i + 1, ScoreOf(rows[i]), ScoreOf(rows[0]), isMoving);
            rows[i].Object.SiblingIndex = i;
        }
        if (isMoving && rows.FindIndex(static row => row.IsSelf) < place)
            OnOvertaken();
    }

    int ScoreOf(UIDailyRankItem row) => row.IsSelf ? OwnScore : race.Robots.Find(robot => robot.RobotName == row.UserName)?.CurScore ?? 0;
}
