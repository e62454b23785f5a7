namespace TMatch;

/// <summary>This part lets the stars of a won level fly to where they are counted, once the landing asks for it.</summary>
public sealed partial class StarCurrencyModel : IInitable
{
    readonly EventListeners events = new(EventDispatcher.Instance);

    public void Init() => events.Add<TMatchResultExecuteEvent>(result =>
    {
        if (result.ExecuteType == TMatchResultExecuteType.Star)
            Fly(result.LevelData);
    });

    public void Release() => events.Clear();

    void Fly(TMatchLevelData level)
    {
        const int Star = (int)ResourceId.TMStar;
        var stars = level.win ? GetStarCnt(level.layoutCfg.levelTimes, level.LastTimes) : 0;
        FlySystem.Instance.FlyItem(Star, stars, FlySystem.Instance.LevelButton?.Position ?? default, FlySystem.Instance.GetTargetTransform(Star), LobbyTaskSystem.Instance.FinishCurrentTask);
    }
}
