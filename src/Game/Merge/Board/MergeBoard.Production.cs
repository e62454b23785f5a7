/// <summary>Lets producers give things: when they are tapped, and those with a clock by themselves.</summary>
public partial class MergeBoard
{
    /// <summary>The player tapped a chosen cell: a producer gives something, or says why it does not.</summary>
    public void OperateItem(int index, RefreshItemSource source)
    {
        if (Model.GetBoardItem(index) is not { } item || !MergeManager.IsOpen(item) || Tables.GetItemConfig(item.Id) is not { } config)
            return;
        if (Model.GetLeftActiveTime(index) > 0)
        {
            MergePromptManager.Instance.ShowBoxOpenNow(IndexToPosition(index), 1);
            return;
        }
        if (MergeManager.IsActiveItem(item) || !Rules.IsCanProductItem(config))
            return;
        if (!MergeManager.CanPayProduct(config))
        {
            OfferEnergy();
            return;
        }
        if (config.type == (int)MergeItemType.box)
            GameBIManager.Instance.SendGameEvent(GameEventType.GameEventChestView);
        if (Model.ChooseOutput(index) is not (> 0 and var output))
            return;
        var left = Model.GetLeftProductCount(index);
        if (left < 1)
        {
            ShowNothingLeft(index, config, source, left);
            return;
        }
        if (Model.FindEmptyGrid(index) is not (>= 0 and var cell))
        {
            MergePromptManager.Instance.ShowTextPrompt(IndexToPosition(index), 1);
            return;
        }
        if (MergeManager.GetProductCost(config) is > 0 and var cost)
            UserData.Instance.CosumeRes((int)UserData.ResourceId.Energy, cost, new(ItemChangeReason.UseBuilding));
        if (left == 1)
            item.ProductWheel++;
        SendProductBi(config, output, left - 1, isAuto: false);
        ProductOneItem(index, cell, output, source, OutputState(config));
        MergeFtueBiManager.Instance.SendFtueBi(MergeFtueBiManager.SendType.TouchProduct, config.id);
        AudioManager.Instance.PlaySound(SoundId.ItemOut);
        ShakeManager.Instance.ShakeLight();
        if (left == 1)
            RefreshOneProduct(index);
        if (grids[index].board?.IsInProductCD() == true)
            item.PlayRvNum = 0;
    }

    /// <summary>Lets a thing come out of the one in another cell, which may be used up by that.</summary>
    /// <param name="isCounted">Takes one of the outputs that the other thing has left. Copies in bubbles and bonuses never do.</param>
    public void ProductOneItem(int oldIndex, int newIndex, int id, RefreshItemSource source, MergeItemStatus state, bool isCounted = true)
    {
        if (Tables.GetItemConfig(id) == null)
        {
            Log.Error($"The thing in cell {oldIndex} gives {id}, which no table knows.");
            return;
        }
        Model.RefreshInCdTime(oldIndex);
        if (source != RefreshItemSource.exp && state != MergeItemStatus.bubble && isCounted)
            Model.RecordProductInfo(oldIndex, id, source);
        if (source == RefreshItemSource.timeProduct)
        {
            AudioManager.Instance.PlaySound(SoundId.ItemReady);
            if (Model.GetBoardItem(oldIndex) is { TimeStoreMax: < 1, ProductItems.Count: 0 } last)
                last.ProductWheel++;
        }
        var producerId = grids[oldIndex].id;
        if (Model.GetBoardItem(oldIndex) is { } producer && Tables.GetItemConfig(producer.Id) is { } config && Rules.IsDeathProductItem(config, producer))
            TurnInto(oldIndex, config.out_death, source, state);
        Model.SetNewBoardItem(newIndex, id, (int)state, source, oldIndex);
        Guide.FinishCurrent(GuideTargetType.ProductBuild, $"{producerId}");
        MergeGuideLogic.Instance.CheckMergeGuide();
    }

    /// <summary>Shows a producer's clocks and lights anew.</summary>
    public void RefreshOneProduct(int index) => grids[index].board?.RefreshAllStatus();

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

    /// <summary>Once the tutorial has given some for nothing, energy is for sale.</summary>
    static void OfferEnergy()
    {
        if (!Guide.isFinished(GuideTriggerPosition.FreeEnergy) && Guide.Trigger(GuideTriggerPosition.AddEnergy, "0"))
            return;
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupBuyEnergy, "diamond_lack_energy");
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventLackEnergyPop, "auto");
    }

    void ShowNothingLeft(int index, TableMergeItem config, RefreshItemSource source, int left)
    {
        if (Rules.IsDeathProductItem(config, Model.GetBoardItem(index), checkOut: true))
        {
            TurnInto(index, config.out_death, source, OutputState(config));
            AudioManager.Instance.PlaySound(SoundId.ItemOut);
        }
        else
        {
            RefreshOneProduct(index);
            GameBIManager.Instance.SendGameEvent(GameEventType.GameEventBuildingsCdView);
            if (left == 0)
                MergePromptManager.Instance.ShowRecharging(IndexToPosition(index), 1);
        }
        AudioManager.Instance.PlaySound(SoundId.ItemEmpty);
    }

    /// <summary>Puts what comes after a used-up producer into its place; nothing may come after it.</summary>
    void TurnInto(int index, int id, RefreshItemSource source, MergeItemStatus state)
    {
        Model.RemoveBoardItem(index);
        if (Tables.GetItemConfig(id) != null)
            Model.SetNewBoardItem(index, id, (int)state, source, index);
        MergeEffectManager.Instance.PlayBombEffect(IndexToPosition(index));
    }

    /// <summary>Once a second: producers with a clock give what is ready, and stores fill up.</summary>
    void RefreshAllProduct()
    {
        Model.WatchClock();
        for (var i = 0; i < grids.Length; i++)
        {
            if (grids[i].id < 1 || Tables.GetItemConfig(grids[i].id) is not { } config)
                continue;
            if (Model.IsOpen(i) && Rules.IsTimeProductItem(config))
            {
                TimeProductItem(i, config);
                FreeTimeProductItem(i);
            }
            Model.RefreshMaxStoreCount(i);
        }
    }

    void TimeProductItem(int index, TableMergeItem config)
    {
        if (Model.IsTimeProductMaxCount(index) || Model.IsTimeProductInCD(index))
            return;
        for (var ready = Model.GetTimeProductCount(index); ready > 0; ready--)
        {
            if (Rules.GetOneTimeOutput(config) is not (> 0 and var output))
                break;
            if (Model.GetSudokuEmptIndex(index) is >= 0 and var cell)
            {
                SendProductBi(config, output, -1, isAuto: true);
                GiveByItself(index, cell, output, isCounted: true);
            }
            else
                Model.RecordTimeProductItem(index, output);
        }
        ShowChange(index);
    }

    /// <summary>Lets out what waited for room.</summary>
    void FreeTimeProductItem(int index)
    {
        var waiting = Model.GetTimeProductItems(index);
        while (waiting.Count > 0 && Model.GetSudokuEmptIndex(index) is >= 0 and var cell)
        {
            var output = waiting[0];
            Model.FreeTimeProductItems(index, output);
            // It was counted when it began to wait.
            GiveByItself(index, cell, output, isCounted: false);
            ShowChange(index);
        }
    }

    void GiveByItself(int index, int cell, int output, bool isCounted)
    {
        grids[index].board?.PlayAnimator("click", isRefreshStatus: true);
        ProductOneItem(index, cell, output, RefreshItemSource.timeProduct, MergeItemStatus.open, isCounted);
    }

    void ShowChange(int index)
    {
        RefreshOneProduct(index);
        if (SelectIndex == index)
            TellSelected(index, grids[index].id);
    }
}
