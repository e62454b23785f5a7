namespace TMatch;

/// <summary>Hears how it ended: true if the player paid to go on.</summary>
public abstract class ReviveParam : UIViewParam
{
    public Action<bool>? handleClick;
}

/// <summary>
/// Offers the player to go on for coins when the level would be lost. Whoever declines sees first what that costs, and
/// declines again.
/// </summary>
public abstract class ReviveWindow : UIPopup
{
    const string Panel = "Root/Root1/";
    const float HeightOfTwoRows = 805;

    Button playButton = null!, closeButton = null!;
    Revive row = null!;
    Action<bool>? handleClick;
    bool hasDeclined;

    /// <summary>1 for more time, 2 for more room.</summary>
    protected abstract int ReviveType { get; }
    protected abstract ItemChangeReason Reason { get; }

    /// <summary>The parts that show what the player gets, and the one that shows what would be lost.</summary>
    protected abstract string[] Offers { get; }
    protected abstract string Loss { get; }

    /// <summary>Who was still tapping on the deck when the window came, or wanted to pause, neither pays nor declines.</summary>
    protected sealed override float RestSeconds => 0.8f;

    static TMatchPruchaseBoostSystem Bought => TMatchPruchaseBoostSystem.Instance;

    protected sealed override void OnViewOpen(UIViewParam? param)
    {
        base.OnViewOpen(param);
        CommonUtils.TMatchRefreshImageByDifficulty(Object, TMatchSystem.LevelController.LevelData.layoutCfg.difficultyMark);
        handleClick = (param as ReviveParam)?.handleClick;
        row = TMatchConfigManager.Instance.GetRevive(ReviveType, Bought.RetainPurchaseCntInSingleLevel)
            ?? throw new InvalidOperationException($"The table \"revive\" has no row of type {ReviveType} for the first time.");
        (playButton, closeButton) = (GetItem<Button>(Panel + "PlayButton"), GetItem<Button>(Panel + "CloseButton"));
        SetClickListener(Panel + "PlayButton", ContinueOnClick);
        SetClickListener(Panel + "CloseButton", GiveupOnClick);
        // There are no films that pay for it.
        GetItem("Root/Root2")!.ActiveSelf = false;
        GetItem<Label>(Panel + "PlayButton/Coin/NumberText").Text = $"{row.reviveCost}";
        Show(null);
        ShowReward(row);
        if (ThingRows.Show(GetItem(Panel + Loss)!, TMatchRewardItemData.AtStake()))
            GetItem("Root/Root1")!.Rect!.Height = HeightOfTwoRows;
    }

    /// <summary>Shows the part for what the row gives, and its amounts.</summary>
    protected abstract void ShowReward(Revive row);

    /// <summary>Shows one of the parts, or none.</summary>
    protected void Show(string? part)
    {
        foreach (var name in Offers.Append(Loss))
            GetItem(Panel + name)!.ActiveSelf = name == part;
    }

    protected SceneObject Part(string path) => GetItem(Panel + path)!;

    /// <summary>The amount of a thing of the row, with its strength.</summary>
    protected static int StrengthOf(Revive row, int index) => row.rewardCnt[index] * Math.Max(1, TMatchShopConfigManager.Instance.GetItem(row.rewardID[index])!.effectValue1);

    protected static ItemType TypeOf(int item) => CommonUtils.GetItemType(TMatchShopConfigManager.Instance.GetItem(item)!);

    /// <summary>The back key declines, and does not leave the level as it stands.</summary>
    protected sealed override void OnBackButtonCallBack()
    {
        if (closeButton.IsUsable)
            GiveupOnClick();
    }

    void ContinueOnClick()
    {
        if (!ItemModel.Instance.IsEnough((int)ResourceId.TMCoin, row.reviveCost))
        {
            TMatchModel.OfferCoins(playButton);
            return;
        }
        ItemModel.Instance.Cost((int)ResourceId.TMCoin, row.reviveCost, new(Reason));
        EventDispatcher.Instance.DispatchEvent(new ResChangeEvent(ResourceId.TMCoin, ResHostUI.None, 0));
        Bought.RetainPurchaseCntInSingleLevel++;
        UIViewSystem.Instance.Close(GetType());
        for (var i = 0; i < row.rewardID.Length; i++)
            for (var count = 0; count < row.rewardCnt[i]; count++)
                EventDispatcher.Instance.DispatchEvent(new GameItemUseEvent(row.rewardID[i]));
        handleClick?.Invoke(true);
    }

    void GiveupOnClick()
    {
        if (!hasDeclined)
        {
            hasDeclined = true;
            AudioSysManager.Instance.PlaySound("Yx_Botton_tip");
            Show(Loss);
            // Two quick touches decline once: what is lost is there to be read.
            closeButton.Rest(RestSeconds);
            return;
        }
        UIViewSystem.Instance.Close(GetType());
        handleClick?.Invoke(false);
    }
}
