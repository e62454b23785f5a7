/// <summary>Lets producers give things: when they are tapped, and those with a clock by themselves.</summary>
public partial class MergeManager
{
    readonly List<Output> givenByClock = [];

    /// <summary>What comes of a tap.</summary>
    public enum TapResult
    {
        Nothing,

        /// <summary>The thing opens only later.</summary>
        Opening,
        NoEnergy,
        NoRoom,

        /// <summary>What the producer gave by itself waits for an empty cell beside it.</summary>
        NoRoomBeside,

        /// <summary>The producer rests.</summary>
        Resting,

        /// <summary>The producer had nothing left for good, and became what comes after it.</summary>
        UsedUp,
        Given,
    }

    /// <summary>A thing that came out of another one.</summary>
    /// <param name="From">The cell of the other one.</param>
    /// <param name="Cell">Its own cell; -1 while it waits for room.</param>
    /// <param name="Producer">What the other one was.</param>
    /// <param name="IsLast">The other one was used up by that. What comes after it lies in its place.</param>
    public readonly record struct Output(int From, int Cell, int Producer, bool IsLast);

    /// <param name="Left">How often the producer can still give something.</param>
    public readonly record struct Tapped(TapResult Result, int Left = 0, Output Output = default);

    /// <summary>The player taps a producer: it gives something for its energy, or the answer says why it does not.</summary>
    public Tapped Produce(int index, RefreshItemSource source = RefreshItemSource.product)
    {
        if (GetBoardItem(index) is not { } item || !IsOpen(item) || Tables.GetItemConfig(item.Id) is not { } config)
            return default;
        if (GetLeftActiveTime(index) > 0)
            return new(TapResult.Opening);
        if (IsActiveItem(item) || !Rules.IsCanProductItem(config))
            return new(item.ProductItems.Count > 0 && GetSudokuEmptIndex(index) < 0 ? TapResult.NoRoomBeside : TapResult.Nothing);
        if (!CanPayProduct(config))
            return new(TapResult.NoEnergy);
        if (config.type == (int)MergeItemType.box)
            GameBIManager.Instance.SendGameEvent(GameEventType.GameEventChestView);
        if (ChooseOutput(index) is not (> 0 and var output))
            return default;
        var left = GetLeftProductCount(index);
        if (left < 1)
        {
            if (!Rules.IsDeathProductItem(config, item, checkOut: true))
                return new(TapResult.Resting, left);
            TurnInto(index, config.out_death, source, OutputState(config));
            return new(TapResult.UsedUp);
        }
        if (FindEmptyGrid(index) is not (>= 0 and var cell))
            return new(TapResult.NoRoom, left);
        if (GetProductCost(config) is > 0 and var cost)
            UserData.Instance.CosumeRes((int)UserData.ResourceId.Energy, cost, new(ItemChangeReason.UseBuilding));
        if (left == 1)
            item.ProductWheel++;
        SendProductBi(config, output, left - 1, isAuto: false);
        var given = ProductOneItem(index, cell, output, source, OutputState(config))!.Value;
        MergeFtueBiManager.Instance.SendFtueBi(MergeFtueBiManager.SendType.TouchProduct, config.id);
        if (FindWait(index, out _))
            item.PlayRvNum = 0;
        return new(TapResult.Given, left - 1, given);
    }

    /// <summary>Lets a thing come out of the one in another cell, which may be used up by that. Null for what no table knows.</summary>
    /// <param name="isCounted">Takes one of the outputs that the other thing has left. Copies in bubbles and bonuses never do.</param>
    public Output? ProductOneItem(int oldIndex, int newIndex, int id, RefreshItemSource source, MergeItemStatus state, bool isCounted = true)
    {
        if (Tables.GetItemConfig(id) == null)
        {
            Log.Error($"The thing in cell {oldIndex} gives {id}, which no table knows.");
            return null;
        }
        RefreshInCdTime(oldIndex);
        if (source != RefreshItemSource.exp && state != MergeItemStatus.bubble && isCounted)
            RecordProductInfo(oldIndex, id, source);
        if (source == RefreshItemSource.timeProduct && GetBoardItem(oldIndex) is { TimeStoreMax: < 1, ProductItems.Count: 0 } last)
            last.ProductWheel++;
        var producer = GetBoardItem(oldIndex);
        var config = Tables.GetItemConfig(producer?.Id ?? -1);
        var isLast = Rules.IsDeathProductItem(config, producer);
        if (isLast)
            TurnInto(oldIndex, config!.out_death, source, state);
        SetNewBoardItem(newIndex, id, (int)state, source, oldIndex);
        return new(oldIndex, newIndex, config?.id ?? -1, isLast);
    }

    /// <summary>Lets producers with a clock give what is ready, and fills stores up. Whoever plays calls it once a second; the answer holds until the next call.</summary>
    public List<Output> RefreshAllProduct()
    {
        WatchClock();
        givenByClock.Clear();
        for (var i = 0; i < storageBoard.Items.Count; i++)
        {
            if (Tables.GetItemConfig(storageBoard.Items[i].Id) is not { } config)
                continue;
            if (IsOpen(i) && Rules.IsTimeProductItem(config))
            {
                TimeProductItem(i, config);
                FreeTimeProductItem(i);
            }
            RefreshMaxStoreCount(i);
        }
        return givenByClock;
    }

    static MergeItemStatus OutputState(TableMergeItem producer) => producer.output_lock == 1 ? MergeItemStatus.locked : MergeItemStatus.open;

    static void SendProductBi(TableMergeItem producer, int output, int left, bool isAuto)
    {
        if (Tables.GetItemConfig(output) is not { } made)
            return;
        GameBIManager.Instance.SendMergeEvent(new(MergeEventType.MergeItemChangeBuildingEnergyCreate, producer, made)
        {
            isChange = true,
            extras = new() { ["amount"] = $"{left}", ["is_auto"] = $"{isAuto}", ["state"] = "not cd", ["cd"] = "0" },
        });
    }

    /// <summary>Puts what comes after a used-up producer into its place; nothing may come after it.</summary>
    void TurnInto(int index, int id, RefreshItemSource source, MergeItemStatus state)
    {
        RemoveBoardItem(index);
        if (Tables.GetItemConfig(id) != null)
            SetNewBoardItem(index, id, (int)state, source, index);
    }

    void TimeProductItem(int index, TableMergeItem config)
    {
        if (IsTimeProductMaxCount(index) || IsTimeProductInCD(index))
            return;
        for (var ready = GetTimeProductCount(index); ready > 0; ready--)
        {
            if (Rules.GetOneTimeOutput(config) is not (> 0 and var output))
                break;
            if (GetSudokuEmptIndex(index) is >= 0 and var cell)
            {
                SendProductBi(config, output, -1, isAuto: true);
                GiveByItself(index, cell, output, isCounted: true);
            }
            else
            {
                RecordTimeProductItem(index, output);
                givenByClock.Add(new(index, -1, config.id, IsLast: false));
            }
        }
    }

    /// <summary>Lets out what waited for room. What only newer tables know waits for them.</summary>
    void FreeTimeProductItem(int index)
    {
        var waiting = GetTimeProductItems(index);
        while (waiting.Count > 0 && waiting.FirstOrDefault(static id => Tables.GetItemConfig(id) != null) is > 0 and var output
            && GetSudokuEmptIndex(index) is >= 0 and var cell)
        {
            FreeTimeProductItems(index, output);
            // The thing was counted as an output when it began to wait.
            GiveByItself(index, cell, output, isCounted: false);
        }
    }

    void GiveByItself(int index, int cell, int output, bool isCounted)
    {
        if (ProductOneItem(index, cell, output, RefreshItemSource.timeProduct, MergeItemStatus.open, isCounted) is { } made)
            givenByClock.Add(made);
    }
}
