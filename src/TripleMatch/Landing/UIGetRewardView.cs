namespace TMatch;

/// <summary>What a <see cref="UIGetRewardView"/> shows.</summary>
public sealed class UIGetRewardParam : UIViewParam
{
    /// <summary>One to three things.</summary>
    public IReadOnlyList<ItemData> itemDatas = [];

    /// <summary>The player gets them as soon as he sees them.</summary>
    public bool autoAddReward = true;

    /// <summary>They fly to where they are counted.</summary>
    public bool fly = true;

    /// <summary>Runs when the window closes.</summary>
    public Action? closeAction;
    public GameBIManager.ItemChangeReasonArgs itemChangeReasonArgs;
}

/// <summary>Shows what the player gets. It is his from the beginning, whatever comes while he looks.</summary>
[AssetAddress("TMatch/Prefabs/UICommonReward")]
public class UIGetRewardView : UIView, ISampled
{
    const int Slots = 5;

    readonly List<UIItemView> itemViews = [];
    [ComponentBinder("ClaimButton")] Button? claimButton = null;
    [ComponentBinder("Root/RewardGroup/Root")] SceneObject rewardRoot = null!;
    UIGetRewardParam paramData = null!;

    /// <summary>It comes in a box that has to be opened.</summary>
    protected virtual bool hasBox => false;

    /// <summary>Tells the analytics where things come from.</summary>
    protected virtual int RewardAddType => 0;

    public static void OpenSample() => UIViewSystem.Instance.Open<UIGetRewardView>(Sample);

    protected static UIGetRewardParam Sample => new() { itemDatas = [new((int)ResourceId.TMCoin, 120), new((int)ResourceId.TMClock, 1)] };

    protected override void OnViewOpen(UIViewParam? param)
    {
        base.OnViewOpen(param);
        if (hasBox)
            AudioSysManager.Instance.PlaySound("Yx_Reward");
        paramData = (UIGetRewardParam)param!;
        var places = paramData.itemDatas.Count switch
        {
            1 => [3],
            2 => [2, 4],
            _ => (int[])[1, 3, 5],
        };
        for (var slot = 1; slot <= Slots; slot++)
            rewardRoot.Find($"UICommonItem{slot}")!.ActiveSelf = places.Contains(slot);
        foreach (var (item, place) in paramData.itemDatas.Zip(places))
            itemViews.Add(AddChildView<UIItemView>(rewardRoot.Find($"UICommonItem{place}")!, new ItemViewParam { data = item }));
        if (paramData.autoAddReward)
            foreach (var item in paramData.itemDatas)
                ItemModel.Instance.Add(item.id, item.cnt, paramData.itemChangeReasonArgs, addType: RewardAddType);
    }

    protected override Task OnViewClose()
    {
        paramData.closeAction?.Invoke();
        return base.OnViewClose();
    }

    protected override void OnBackButtonCallBack() => ContinueOnClick();

    [ComponentBinder("ClaimButton")]
    internal void ClaimOnClick()
    {
        claimButton!.Interactable = false;
        _animator!.Play("claim");
        AudioSysManager.Instance.PlaySound("Yx_Reward_open");
    }

    [ComponentBinder("ContinueButton")]
    void ContinueOnClick()
    {
        if (paramData.fly)
            foreach (var view in itemViews)
                view.Fly();
        UIViewSystem.Instance.Close(GetType());
    }
}

/// <summary>The wooden chest opens.</summary>
[AssetAddress("TMatch/Prefabs/UICommonGradeReward")]
public sealed class UIGetGradeRewardView : UIGetRewardView, ISampled
{
    protected override bool hasBox => true;
    protected override int RewardAddType => 2;

    public static new void OpenSample() => UIViewSystem.Instance.Open<UIGetGradeRewardView>(Sample);
}

/// <summary>The golden chest opens.</summary>
[AssetAddress("TMatch/Prefabs/UICommonStarsReward")]
public sealed class UIGetStarsRewardView : UIGetRewardView, ISampled
{
    protected override bool hasBox => true;
    protected override int RewardAddType => 2;

    public static new void OpenSample() => UIViewSystem.Instance.Open<UIGetStarsRewardView>(Sample);
}
