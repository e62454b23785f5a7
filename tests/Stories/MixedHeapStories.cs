using Quelmar.Config.TMatch;
using TMatch;

namespace Willowmend.Stories;

/// <summary>Levels that nobody wrote down, played without helpers by somebody who looks before he takes.</summary>
public sealed class MixedHeapStories
{
    const int Bench = 7;

    /// <summary>A normal level, a hard one and a very hard one.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void A_mixed_heap_can_be_won(int difficulty)
    {
        using var game = Story.AtHome();
        game.Wait(1);
        TMatchModel.HideVillage();
        var level = Enumerable.Range(61, 20).First(level => TMatchConfigManager.Instance.GetDifficulty(level) == difficulty);
        game.BeginLevel(level);
        Assert.InRange(TMatchItemSystem.Instance.Items.Count, 70, 150);

        for (var left = 200; left > 0 && !TMatchSystem.LevelController.LevelData.isSettlement && Next(game) is { } thing; left--)
            game.Take(thing);
        game.WaitFor(() => game.See("UISettlementSuccess") != null, "the stars");
    }

    /// <summary>What completes a set, or is seen most often; wanted things first. Nothing that would fill the bench.</summary>
    static TMatchBaseItem? Next(Story game)
    {
        var taken = TMatchCollectorSystem.Instance.CollectItems.OfType<TMatchBaseItem>().CountBy(thing => thing.Id).ToDictionary();
        var room = Bench - taken.Values.Sum();
        return TMatchItemSystem.Instance.Items.Where(thing => thing.OperState == TMatchBaseItem.OperStateType.Scene && game.Sees(thing))
            .GroupBy(thing => thing.Id)
            .Select(kind => (Thing: kind.First(), Missing: 3 - taken.GetValueOrDefault(kind.Key) % 3, Seen: kind.Count()))
            .Where(kind => kind.Missing < room || kind.Missing == room && kind.Seen >= kind.Missing)
            .OrderByDescending(kind => kind.Seen >= kind.Missing)
            .ThenByDescending(kind => IsWanted(kind.Thing.Id))
            .ThenBy(kind => kind.Missing)
            .Select(kind => kind.Thing).FirstOrDefault();
    }

    static bool IsWanted(int id) => UIViewSystem.Instance.Get<UITMatchMainController>()?.Tasks.Any(task => task.itemCfg.id == id) == true;
}
