/// <summary>A place at the river and what it costs. Behind the panel the player sees it mended.</summary>
public class MermaidMapBuildController : UIWindowController, ISampled
{
    const string Panel = "Root/BuildGroup/", Pearls = "Root/CurrencyGroup/Text";
    const float CountSeconds = 0.8f;

    DecoNode node = null!;

    static MermaidModel River => MermaidModel.Instance;

    public override WindowInfo? Info => new(UIWindowLayer.Normal);

    /// <summary>Back to the village, which shows the place as it is.</summary>
    public override void ClickUIMask()
    {
        if (!canClickMask)
            return;
        canClickMask = false;
        node.EndPreview(playAnim: false);
        AnimCloseWindow(static () => EventDispatcher.Instance.DispatchEventImmediately(new NodeLeft()));
    }

    protected override void PrivateAwake()
    {
        BindClick("Beside", _ => ClickUIMask(), playAudio: false);
        BindEvent(Panel + "ButtonGreen", action: _ => BuyNode());
        BindEvent(Panel + "ButtonGrey", action: _ => TellWhereTheyComeFrom());
    }

    protected override void OnOpenWindow(params object?[] objs)
    {
        node = (DecoNode)objs[0]!;
        var (isMended, canPay) = (node.IsOwned, UserData.Instance.CanAford(node.Config.costId, node.Config.price));
        GetItem<Label>(Pearls).Text = $"{UserData.Instance.GetRes(node.Config.costId)}";
        GetItem<Label>(Panel + "NumGroup/Num").Text = $"{node.Config.price}";
        GetItem(Panel + "NumGroup")!.ActiveSelf = !isMended;
        GetItem(Panel + "Purchased")!.ActiveSelf = isMended;
        GetItem(Panel + "ButtonGreen")!.ActiveSelf = isMended || canPay;
        GetItem(Panel + "ButtonGrey")!.ActiveSelf = !isMended && !canPay;
        if (!isMended)
            node.PreviewItem(node.Config.itemList[0], showSelectEffect: true);
        GetItem<Image>(Panel + "Icon").Sprite = RiverChests.PictureOf(node.Config.itemList[0]);
        GetItem(Panel + "Text")!.GetOrAdd<LocalizeText>().SetTerm(node.Config.title);
    }

    /// <summary>Who leaves for the board has closed nothing himself. A place that was paid for gets its looks next.</summary>
    protected override void OnCloseWindow(bool destroy)
    {
        if (!node.IsOwned)
            node.EndPreview(playAnim: false);
    }

    void BuyNode()
    {
        if (!canClickMask)
            return;
        if (node.IsOwned)
        {
            ClickUIMask();
            return;
        }
        if (River.RowOf(node) is not { } row)
        {
            Log.Error($"The place {node.Id} costs pearls, but no table of the mermaid knows it.");
            ClickUIMask();
            return;
        }
        if (!UserData.Instance.CanAford(node.Config.costId, node.Config.price))
        {
            TellWhereTheyComeFrom();
            return;
        }
        canClickMask = false;
        node.PayPrice(new(ItemChangeReason.MermaidDeco));
        River.RecordExchange(row.RewardId);
        AudioManager.Instance.PlaySound(SoundId.DecoBuy);
        MainDecorationController.mainController!.Play(LeadToLooks());
    }

    /// <summary>Once the player's time is over no order brings pearls, unless he buys a day more.</summary>
    void TellWhereTheyComeFrom()
    {
        if (River.IsWaitBuyExtendDay)
            UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupMermaidAddDay);
        else
            UIPopupNoMoneyController.ShowUI(node.Config.costId);
    }

    /// <summary>The pearls fly to the place, somebody may say something, and then it gets its first look.</summary>
    IEnumerator LeadToLooks()
    {
        var (purse, left) = (GetItem<Label>(Pearls), UserData.Instance.GetRes(node.Config.costId));
        Tweens.Count(left + node.Config.price, left, CountSeconds, count => purse.Text = $"{count}").Of(this);
        yield return PaidTrail.Fly("Prefabs/Effects/vfx_trail_003", purse.Object, GetItem(Panel + "ButtonGreen")!, Object);
        yield return MainDecorationController.mainController!.Tell(StoryTrigger.BuyNodeSuccess, node.Id);
        yield return Wait.ForCall(gone => AnimCloseWindow(gone));
        var world = node.Area.World;
        yield return Wait.ForCall(arrived => world.FocusNode(node, _ => arrived()));
        // It stays as it was shown until the first look is tried on.
        world.Select(node, 0, fromFirstBuy: true);
    }

    public static void OpenSample()
    {
        RiverSample.Begin();
        var place = DecoManager.Instance.FindNode(RiverSample.SwanBoat);
        if (DecoManager.Instance.CurrentWorld is { PinchMap: { } camera } world)
            world.lookAtNode(place, animate: false, camera.CurrentCameraScale, focusTime: 0);
        UIHomeMainController.HideUI(isAnim: true);
        UIManager.Instance.OpenHomeWindow(UINameConst.MermaidMapBuild, place);
    }
}
