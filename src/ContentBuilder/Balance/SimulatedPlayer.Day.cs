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

    /// <summary>Takes the present of the day, what the shop gives away, and what the notebook owes.</summary>
    static void TakePresents()
    {
        foreach (var day in Enumerable.Range(1, DailyBonusModel.DailyDays))
            DailyBonusModel.Instance.ClaimBonus(day);
        var goals = CustomTaskModel.Instance;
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
        UIManager.Instance.ClearAllWindows();
        CommonRewardManager.Instance.Forget();
    }

    /// <summary>Buys energy as long as it is cheap.</summary>
    double? Refill()
    {
        FirstRest = Math.Min(FirstRest, Played);
        var offer = new DailyResource(AdConfigHandle.Instance.GetDailyShops().First(static row => row.Type == EnergyOffer));
        if (Energy > 0 || offer.Price > MostGems || !UserData.Instance.CanAford((int)UserData.ResourceId.Diamond, offer.Price) || !offer.Pay(offer.Price))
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
