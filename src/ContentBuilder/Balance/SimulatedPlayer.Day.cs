using Activity.BattlePass.Model;
using Decoration;
using Gameplay;
using Quelmar.ConfigHub.Ad;
using static CustomTaskModel;

namespace Willowmend.ContentBuilder.Balance;

/// <summary>What a player gets for nothing, and what he does with gems and with the bag.</summary>
public sealed partial class SimulatedPlayer
{
    const int EnergyOffer = 4;

    /// <summary>The dearest refill that somebody buys who pays with the gems that he finds.</summary>
    const int MostGems = 15;

    /// <summary>Films that pay at once whenever there is one.</summary>
    static readonly string[] shortFilms = [ADConstDefine.RV_DAILY_BONUS, ADConstDefine.RV_GET_COIN, ADConstDefine.RV_GET_DIAMOND];

    /// <summary>Takes the present of the day, and what the shop gives away.</summary>
    void TakePresents()
    {
        foreach (var place in kind.Films ? shortFilms : [])
            Watch(place);
        foreach (var day in Enumerable.Range(1, DailyBonusModel.DailyDays))
            DailyBonusModel.Instance.ClaimBonus(day);
        TakeEarned();
    }

    /// <summary>Takes what the notebook and the fair owe, when he comes and before he leaves: the notebook forgets it at midnight.</summary>
    static void TakeEarned()
    {
        var (goals, fair) = (CustomTaskModel.Instance, BattlePassModel.Instance);
        if (goals.IsOpen())
            foreach (var type in (ReadOnlySpan<TaskCenterType>)[TaskCenterType.Daily, TaskCenterType.Week])
            {
                goals.CheckEnd();
                goals.LoginGame();
                foreach (var goal in goals.Tasks(type))
                    goals.GetReward(type, goal.id);
                foreach (var box in goals.Boxes(type))
                    goals.GetBoxReward(type, box.id);
            }
        foreach (var level in fair.storageBattlePass?.Reward.ToList() ?? [])
            fair.GetReward(level.Id, isNormal: true);
        while (UIManager.Instance.GetTopPopUp() is { } window)
            UIManager.Instance.CloseWindow(window.WindowName, destroy: true);
        CommonRewardManager.Instance.Forget();
    }

    /// <summary>Turns the frenzy on as soon as there is one, as the lesson about it shows.</summary>
    static void Learn()
    {
        var frenzy = EnergyTorrentModel.Instance;
        if (frenzy.IsUnlock() && !frenzy.IsOpen())
            frenzy.SetOpenState();
    }

    /// <summary>Before he leaves, the player takes the points of the fair's tasks, lets the monkey climb, takes what waits at the end of the clock, and mends the river.</summary>
    static void VisitEvents()
    {
        if (BattlePassTaskModel.Instance.battlePassTask is { } tasks)
            BattlePassTaskModel.Instance.Collect(tasks.CompleteDatas.ToDictionary());
        if (Tree.IsStart)
            Tree.Climb(Tree.TotalScore - Tree.CurScore);
        if (Clock.IsOpened() && Clock.IsMaxLevel)
        {
            UserData.Instance.Give(Clock.FinialRewards, default, default);
            Clock.CompletedActivity();
        }
        foreach (var row in River.IsStart ? River.GetExchangeRewards : [])
            if (DecoManager.Instance.FindNode(row.RewardId / 10) is { IsOwned: false } place && UserData.Instance.CanAford(place.Config.costId, place.Config.price))
            {
                place.PayPrice(default);
                River.RecordExchange(row.RewardId);
                place.PayFirstLook();
            }
        TakeEarned();
    }

    /// <summary>Watches the film that a place of the game offers, if there is one now.</summary>
    static bool Watch(string place)
    {
        if (!AdSubSystem.Instance.CanPlayRVFilterFill(place))
            return false;
        AdSubSystem.Instance.ADPlayRecord(place);
        UserData.Instance.Give(AdConfigHandle.Instance.GetBonus(place, isUpdateIndex: true) ?? [], default, default);
        return true;
    }

    /// <summary>Buys energy as long as it is cheap.</summary>
    double? Refill()
    {
        var isTired = Energy < (EnergyTorrentModel.Instance.IsOpen() ? 2 : 1);
        Diary.FirstRest = Math.Min(Diary.FirstRest, Played);
        if (kind.Films && isTired && Watch(ADConstDefine.RV_GET_ENERGY))
            return 30;
        var offer = DailyResource.Find(static row => row.Type == EnergyOffer);
        if (!isTired || offer.Price > MostGems || !UserData.Instance.CanAford((int)UserData.ResourceId.Diamond, offer.Price) || !offer.Pay(offer.Price))
            return null;
        EnergyModel.Instance.AddEnergy(offer.Amount, default, ignoreBi: true);
        return 5;
    }

    /// <summary>Takes out of the bag what is asked for, or what has found its twin.</summary>
    static double? Unpack()
    {
        if (Free < LeastRoom)
            return null;
        var (asked, twins) = (BoardSense.Asked(), BoardSense.Cells(static item => item.State == (int)MergeItemStatus.open).Select(static cell => cell.Row).Where(static row => row.next_level > 0).Select(static row => row.id).ToHashSet());
        for (var i = 0; i < Board.GetBagCount(); i++)
            if (Board.GetBagItem(i).Id is var id && (asked.ContainsKey(id) || twins.Contains(id)))
            {
                Board.UseBgItem(i, Board.FindEmptyGrid(0));
                return 1.5;
            }
        return null;
    }
}
