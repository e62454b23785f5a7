using static TMatch.CommonUtils;

namespace Quelmar.Config.TMatch;

/// <summary>
/// Mixes the two heaps of a level. What is drawn, and in which order, is settled: the same dice make the same level on every
/// device. Parts of numbers are cut off in single precision.
/// </summary>
sealed class HeapMixer(IEnumerable<Item> all, LayoutDesign design, LayoutGroupDesign group, int difficulty)
{
    const int Demon = 3;

    /// <summary>Kinds that nobody wants do not all come in the same number.</summary>
    static readonly int[] uneven = [6, 3, 0, -3, -6];

    readonly List<Item> things = [.. all.Where(thing => !thing.forbid)];
    readonly List<Item> wanted = [], others = [];

    /// <summary>Null when there is nothing to make a heap of.</summary>
    /// <param name="firstLayers">The sizes of things that may be wanted first.</param>
    public (Layout Normal, Layout? Easier)? Mix(int[] firstLayers)
    {
        if (things.Count == 0)
            return null;
        var normal = NewHeap(TMatchConfigManager.TMatchDynamicNormalLayoutId);
        var easier = NewHeap(TMatchConfigManager.TMatchDynamicEasyerLayoutId);
        DrawWanted(firstLayers);
        normal.targetItemId = easier.targetItemId = Ids(wanted);
        normal.targetItemCnt = easier.targetItemCnt = [.. wanted.Select(_ => UpToMultipleOf3(Chance.Range(design.targetCntMin, design.targetCntMax + 1)))];

        var kinds = Draw(Mine(design.untargetTypeNormal, design.untargetTypeHard, design.untargetTypeDemon));
        var count = Draw(Mine(design.untargetCntNormal, design.untargetCntHard, design.untargetCntDemon));
        var total = (int)(group.untargetCntValue * count);
        var easierTotal = (int)(group.untargetCntValue * total * Mine(design.untargetNormalLower, design.untargetHardLower, design.untargetDemonLower));
        DrawOthers(kinds);

        var counts = CountsOf(kinds, total);
        var easierCounts = CountsOf(kinds, easierTotal);
        Fill(normal, counts);
        Fill(easier, easierCounts);
        if (difficulty == Demon)
        {
            FillByChance(normal, counts);
            FillByChance(easier, easierCounts);
        }

        var lying = normal.targetItemCnt.Sum() + normal.normalItemCnt!.Sum() + (normal.randomItemCnt?.Sum() ?? 0);
        var seconds = (int)(lying * Mine(design.timeNormal, design.timeHard, design.timeDemon));
        normal.levelTimes = easier.levelTimes = (seconds + 4) / 5 * 5;
        return (normal, easier);
    }

    Layout NewHeap(int id) => new() { id = id, levelType = difficulty == Demon ? 2 : 1, difficultyMark = difficulty };

    /// <summary>Two things that belong together, and more that resemble one of them.</summary>
    void DrawWanted(int[] firstLayers)
    {
        DrawOne(wanted, thing => firstLayers.Contains(thing.layer));
        var one = wanted[0];
        DrawOne(wanted, thing => thing.themeId == one.themeId);
        var other = wanted[^1];
        for (var left = Draw(Mine(design.targetTypeNormal, design.targetTypeHard, design.targetTypeDemon)); left > 0; left--)
        {
            var likeness = Chance.Range(1, 5);
            var like = likeness <= 2 ? one : other;
            DrawOne(wanted, likeness % 2 == 1 ? HasColorOf(like) : thing => thing.layer == like.layer);
        }
    }

    /// <summary>Some have the colour of a wanted thing and confuse, the rest comes from the same themes.</summary>
    void DrawOthers(int kinds)
    {
        var confusing = Math.Min(kinds, (int)(Mine(group.garbleNormalValue, group.garbleHardValue, group.garbleDemonValue) * kinds));
        for (var i = 0; i < confusing; i++)
            DrawOne(others, HasColorOf(wanted[Math.Min(Chance.Range(0, 2), wanted.Count - 1)]));
        for (var i = confusing; i < kinds; i++)
        {
            var theme = Draw(wanted).themeId;
            DrawOne(others, thing => thing.themeId == theme);
        }
    }

    static int[] CountsOf(int kinds, int total)
    {
        var each = kinds == 0 ? 0 : UpToMultipleOf3(total / kinds);
        return [.. Enumerable.Range(0, kinds).Select(kind => Math.Max(3, each + uneven[kind % uneven.Length]))];
    }

    void Fill(Layout heap, int[] counts)
    {
        var kinds = others.Zip(counts).Where(one => difficulty != Demon || one.Second > 3).ToList();
        heap.normalItemId = [.. kinds.Select(one => one.First.id)];
        heap.normalItemCnt = [.. kinds.Select(one => one.Second)];
    }

    /// <summary>In very hard levels many kinds lie there that come only once.</summary>
    void FillByChance(Layout heap, int[] counts)
    {
        var pool = others.Zip(counts).Where(one => one.Second == 3).Select(one => one.First).ToList();
        var rare = pool.Count;
        for (var i = 0; i < 2 * rare; i++)
        {
            var free = Free.Except(pool).ToList();
            if (free.Count > 0)
                pool.Add(Draw(free));
        }
        ListRandom(pool);
        var kinds = Math.Min(Chance.Range(rare, rare + 4), pool.Count);
        heap.randomItemId = Ids(pool.Take(kinds));
        heap.randomItemCnt = Repeated(3, kinds);
        heap.randomItemCntRange = Repeated(0, kinds);
        heap.randomItemMustHold = Repeated(1, kinds);
        heap.randomItemIdCntMin = heap.randomItemIdCntMax = kinds;
    }

    IEnumerable<Item> Free => things.Except(wanted).Except(others);

    /// <summary>Draws one that is not taken yet and fits, or any other when none does.</summary>
    void DrawOne(List<Item> taken, Func<Item, bool> fits)
    {
        var free = Free.Where(fits).ToList();
        if (free.Count == 0)
            free = [.. Free];
        if (free.Count > 0)
            taken.Add(Draw(free));
    }

    static Func<Item, bool> HasColorOf(Item one) => thing => GetItemColor(thing) == GetItemColor(one);

    static Item Draw(List<Item> from) => from[Chance.Range(0, from.Count)];

    static int Draw(int[] range) => Chance.Range(range[0], range[1] + 1);

    T Mine<T>(T normal, T hard, T demon) => difficulty == Demon ? demon : difficulty == 2 ? hard : normal;

    static int[] Ids(IEnumerable<Item> things) => [.. things.Select(thing => thing.id)];

    static int[] Repeated(int number, int times) => [.. Enumerable.Repeat(number, times)];
}
