using static Gameplay.UserData;

/// <summary>Offers a place: what it costs, what it brings, and how far the day has come.</summary>
public class DecoBuyNodeView : Component
{
    const string TrailPath = "Prefabs/Effects/vfx_trail_00";

    /// <summary>With more rewards than these, the cells are smaller.</summary>
    const int MostLargeCells = 2;
    const float SmallCell = 0.85f;
    const float LargeThing = 1.3f;

    readonly EventListeners events = new();
    SceneObject button = null!;

    /// <summary>The place that is offered.</summary>
    public DecoNode? DecoNode { get; private set; }

    static MainDecorationController View => MainDecorationController.mainController!;
    static GuideSubSystem Guide => GuideSubSystem.Instance;

    public void SetNodeData(DecoNode node)
    {
        DecoNode = node;
        var row = node.Config;
        Object.Find("Title/Text")!.GetOrAdd<LocalizeText>().SetTerm(row.title);
        button.Find("Icon")!.Get<Image>()!.Sprite = GetResourceIcon(row.costId, ResourceSubType.Big);
        button.Find("Num")!.Get<Label>()!.Text = Utils.FormatNumber(row.price);
        ShowButton(CanAfford(row));
        Object.Find("ItemGroup")!.ShowRows(ResData.ListOf(row.rewardId, row.rewardNumber), ShowReward);
        UITask_DayItem.ShowDay(Object.Find("Slider/RewardGroup")!);
        Guide.Trigger(GuideTriggerPosition.BuyNode, $"{node.Id}");
        Guide.Trigger(GuideTriggerPosition.BuyNode, $"{row.costId}");
    }

    /// <summary>Buys the place that is offered. All is paid and kept before anything of it is seen.</summary>
    public void OnBuyNode()
    {
        if (DecoNode is not { Config: var row } node)
            return;
        Guide.FinishCurrent(GuideTargetType.BuyNode, $"{node.Id}");
        Guide.FinishCurrent(GuideTargetType.BuyNode, $"{row.costId}");
        if (node.IsOwned || !CanAfford(row))
        {
            UIPopupNoMoneyController.ShowUI(row.costId);
            return;
        }
        node.PayPrice(new(ItemChangeReason.Decorate));
        AudioManager.Instance.PlaySound(SoundId.DecoBuy);
        View.Play(LeadToLooks(node));
    }

    protected override void Created()
    {
        button = Object.Find("ButtonGroup/StartButton")!;
        button.Get<Button>()!.Clicked += OnBuyNode;
        Guide.RegisterTarget(GuideTargetType.BuyNode, button, topLayer: [button.Parent!]);
        events.Add<WalletChanged>(_ =>
        {
            // The missing money may come while he looks. Paying does not turn it back.
            if (DecoNode is { Config: var row } && CanAfford(row))
                ShowButton(canPay: true);
        });
    }

    protected override void Destroyed() => events.Clear();

    void ShowButton(bool canPay) =>
        button.Find("UIBg")!.Get<Image>()!.Sprite = ResourcesManager.Instance.GetSpriteVariant("CoomonAtlas", canPay ? "Common_Button_Green" : "Common_Button_Gray");

    static bool CanAfford(TableNodes row) => UserData.Instance.CanAford(row.costId, row.price);

    void ShowReward(SceneObject cell, ResData reward)
    {
        var isThing = !UserData.Instance.IsResource(reward.id);
        cell.LocalScale = new(DecoNode!.Config.rewardId.Length > MostLargeCells ? SmallCell : 1);
        var icon = cell.Find("Icon")!;
        icon.Get<Image>()!.Sprite = GetResourceIcon(reward.id, ResourceSubType.Big);
        icon.LocalScale = new(isThing ? LargeThing : 1);
        cell.Find("Num")!.Get<Label>()!.Text = Utils.FormatCount(reward.count);
        var help = cell.Find("HelpButton")!;
        help.ActiveSelf = isThing;
        help.Get<Button>()!.RemoveListeners();
        help.Get<Button>()!.Clicked += () => Explain(reward.id);
    }

    /// <summary>Tells what a thing is. The ways to get it are of no use here.</summary>
    static void Explain(int thing)
    {
        MergeInfoView.Instance.OpenMergeInfo(thing, isShowGetResource: true);
        UIManager.Instance.GetOpenedWindowByPath<UIPopupMergeInformationController>(UINameConst.UIPopupMergeInformation)?.SetResourcesActive(false);
    }

    /// <summary>Lets the money fly to the place and takes the player there, to choose its first look.</summary>
    IEnumerator LeadToLooks(DecoNode node)
    {
        if ((ResourceId)node.Config.costId is not (ResourceId.Seal or ResourceId.Dolphin))
            yield return PaidTrail.Fly(TrailPath + (node.Config.costId == (int)ResourceId.Coin ? 1 : 2),
                CurrencyGroupManager.Instance.GetIconTransform(node.Config.costId), button.Find("Icon")!, View.Object);
        AnimControlManager.Instance.AnimShow(AnimKey.Der_BuyNode, false);
        AnimControlManager.Instance.AnimShow(AnimKey.Main_ResBar, false);
        yield return View.Tell(StoryTrigger.BuyNodeSuccess, node.Id);
        var world = node.Area.World;
        yield return Wait.ForCall(arrived => world.FocusNode(node, _ => arrived()));
        world.Select(node, 0, fromFirstBuy: true);
    }
}
