/// <summary>Lets producers give things: when they are tapped, and those with a clock by themselves.</summary>
public partial class MergeBoard
{
    /// <summary>The player tapped a chosen cell: a producer gives something, or says why it does not.</summary>
    public void OperateItem(int index, RefreshItemSource source)
    {
        var tap = Model.Produce(index, source);
        switch (tap.Result)
        {
            case MergeManager.TapResult.Opening:
                MergePromptManager.Instance.ShowBoxOpenNow(IndexToPosition(index), 1);
                break;
            case MergeManager.TapResult.NoEnergy:
                OfferEnergy();
                break;
            case MergeManager.TapResult.NoRoom:
                MergePromptManager.Instance.ShowTextPrompt(IndexToPosition(index), 1);
                break;
            case MergeManager.TapResult.NoRoomBeside:
                MergePromptManager.Instance.ShowTextPrompt("ui_no_room_beside", IndexToPosition(index), 1);
                break;
            case MergeManager.TapResult.Resting:
                RefreshOneProduct(index);
                GameBIManager.Instance.SendGameEvent(GameEventType.GameEventBuildingsCdView);
                if (tap.Left == 0)
                    MergePromptManager.Instance.ShowRecharging(IndexToPosition(index), 1);
                AudioManager.Instance.PlaySound(SoundId.ItemEmpty);
                break;
            case MergeManager.TapResult.UsedUp:
                MergeEffectManager.Instance.PlayBombEffect(IndexToPosition(index));
                AudioManager.Instance.PlaySound(SoundId.ItemOut);
                AudioManager.Instance.PlaySound(SoundId.ItemEmpty);
                break;
            case MergeManager.TapResult.Given:
                Show(tap.Output);
                AudioManager.Instance.PlaySound(SoundId.ItemOut);
                ShakeManager.Instance.ShakeLight();
                if (tap.Left == 0)
                    RefreshOneProduct(index);
                break;
        }
    }

    /// <summary>Shows a producer's clocks and lights anew.</summary>
    public void RefreshOneProduct(int index) => grids[index].board?.RefreshAllStatus();

    /// <summary>Once the tutorial has given some for nothing, energy is for sale.</summary>
    static void OfferEnergy()
    {
        if (!Guide.isFinished(GuideTriggerPosition.FreeEnergy) && Guide.Trigger(GuideTriggerPosition.AddEnergy, "0"))
            return;
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupBuyEnergy, "diamond_lack_energy");
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventLackEnergyPop, "auto");
    }

    /// <summary>The new thing flies by itself. What it came out of may burst, and a lesson may have waited for that.</summary>
    void Show(MergeManager.Output output)
    {
        if (output.IsLast)
            MergeEffectManager.Instance.PlayBombEffect(IndexToPosition(output.From));
        Guide.FinishCurrent(GuideTargetType.ProductBuild, $"{output.Producer}");
        MergeGuideLogic.Instance.CheckMergeGuide();
    }

    /// <summary>Once a second: producers with a clock give what is ready, and stores fill up.</summary>
    void RefreshAllProduct()
    {
        foreach (var output in Model.RefreshAllProduct())
        {
            if (output.Cell >= 0)
            {
                if (!output.IsLast)
                    grids[output.From].board?.PlayAnimator("click", isRefreshStatus: true);
                AudioManager.Instance.PlaySound(SoundId.ItemReady);
                Show(output);
            }
            RefreshOneProduct(output.From);
            if (SelectIndex == output.From)
                TellSelected(output.From, grids[output.From].id);
        }
    }
}
