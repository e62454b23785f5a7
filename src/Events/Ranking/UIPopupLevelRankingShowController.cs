/// <summary>The race as it stands.</summary>
public class UIPopupLevelRankingShowController : RaceWindow, IPopsUp, ISampled
{
    const string Wind = "sfx_event_boat";
    const float LookSeconds = 0.6f, JumpSeconds = 0.16f, JumpHeight = 44;

    bool hasLooked;

    /// <summary>Tells that another race is on.</summary>
    public static bool CanShowUI() => Model.CheckActivityStart() && UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupLevelRankingStart) != null;

    protected override void PrivateAwake() =>
        CountDown("Root/MainGroup/TimeGroup/TimeText", Model.GetActiveTime, static () => !Model.IsOpenActivity(), () => AnimCloseWindow(static () => Model.ShowEnd()));

    protected override void OnOpenWindow(params object?[] objs)
    {
        Model.Record.IsShowStartView = true;
        // Rivals answer what was rowed since the last half hour, before the player looks: a place which is seen here is kept by who rests.
        Model.UpdateRobotInfo(isMandatory: Model.Record.CurScore > 0);
        ShowRace(Model.Record);
        After(LookSeconds, () =>
        {
            (hasLooked, Model.SeenScore) = (true, Model.Record.CurScore);
            Refresh(isMoving: true);
        });
    }

    /// <summary>First as the player saw it last, so that he sees what he has done since.</summary>
    protected override int OwnScore => hasLooked ? base.OwnScore : Math.Min(Model.SeenScore, base.OwnScore);

    /// <summary>A breath of wind, and the whole bank jumps.</summary>
    protected override void OnOvertaken()
    {
        AudioManager.Instance.PlaySound(Wind, loop: false);
        foreach (var person in GetItem("Root/MainGroup/Bank")!.Children)
        {
            var place = person.LocalPosition;
            new Sequence().Then(person.MoveTo(place + new Vector3(0, JumpHeight, 0), JumpSeconds).Ease(Ease.QuadOut)).Then(person.MoveTo(place, JumpSeconds).Ease(Ease.QuadIn));
        }
    }

    public static void OpenSample()
    {
        RaceSample.Begin();
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupLevelRankingShow);
    }
}
