/// <summary>What the player can mend next: the open places of each area, and the area that opens after them.</summary>
public class UIPopupTaskController : UIWindowController, ISampled
{
    const float LeastHeight = 360;

    readonly EventListeners events = new();

    static GuideSubSystem Guide => GuideSubSystem.Instance;

    protected override void PrivateAwake()
    {
        // The coins that a price still lacks may come while the list is open.
        events.Add<WalletChanged>(_ => ShowAreas());
        GetItem<Label>("Root/Slider/Icon/Num").Text = $"{DaysManager.Instance.DayNum + 1}";
        GetItem("Root/Slider")!.ActiveSelf = DaysManager.Instance.GetDayConfig() != null;
        UITask_DayItem.ShowDay(GetItem("Root/Slider/RewardGroup")!);
        if (ShowAreas())
            Guide.Trigger(GuideTriggerPosition.GoDeco, "");
        foreach (var cost in (ReadOnlySpan<UserData.ResourceId>)[UserData.ResourceId.RareDecoCoin, UserData.ResourceId.Seal, UserData.ResourceId.Dolphin])
            Guide.Trigger(GuideTriggerPosition.GoDeco, $"{(int)cost}", $"{(int)cost}");
    }

    protected override void Destroyed() => events.Clear();

    /// <summary>Areas with places for coins come first, the closed one last. True if the player has the coins for one of them.</summary>
    bool ShowAreas()
    {
        var areas = (DecoManager.Instance.CurrentWorld?.GetUnlockAndNotOwnedNodes() ?? new Dictionary<int, List<DecoNode>>())
            .Where(static area => area.Value.Count > 0)
            .Select(static area => (Area: DecoManager.Instance.FindArea(area.Key)!, Nodes: area.Value.OrderBy(RankOf).ToList()))
            .OrderBy(static area => area.Nodes.Exists(IsForCoins) ? 0 : 1).ToList();
        if (DecoManager.Instance.GetLockArea() is { } closed)
            areas.Add((closed, []));
        GetItem("Root/Scroll View")!.ShowRows(areas, ShowArea);
        GetItem("Root/comingSoon")!.ActiveSelf = areas.Count == 0;
        FitHeight();
        return areas.Exists(static area => area.Nodes.Exists(CanMend));
    }

    /// <summary>The panel is as high as the list needs, if there is room for that.</summary>
    void FitHeight()
    {
        Runtime.Current.Interface.LayOut();
        var (root, view, list) = (GetItem("Root")!.Rect!, GetItem("Root/Scroll View")!.Rect!, GetItem("Root/Scroll View/Viewport/Content")!.Rect!);
        root.Height += Math.Clamp(list.Height, LeastHeight, view.Height) - view.Height;
    }

    void ShowArea(SceneObject card, (DecoArea Area, List<DecoNode> Nodes) entry)
    {
        var (area, nodes) = entry;
        card.Find("Head/TitleText")!.GetOrAdd<LocalizeText>().SetTerm(area.Config.areaName);
        card.Find("Head/ContentText")!.GetOrAdd<LocalizeText>().SetTerm(area.Config.areaDesc);
        ShowPicture(card.Find("Head/Icon")!, CommonUtils.LoadAreaIconSprite(area.Config.bigIcon));
        card.Find("Head/Lock")!.ActiveSelf = !area.IsUnlock;
        BindClick("Head/HelpButton", _ => AnimCloseWindow(() => UIManager.Instance.OpenHomeWindow(
            UINameConst.UIPopupTaskHelp, area, area.IsUnlock ? nodes : [.. area.Nodes.Take(1)])), card);
        card.Find("TeskGroup")!.ShowRows(nodes, ShowPlace);
    }

    void ShowPlace(SceneObject cell, DecoNode node)
    {
        var row = node.Config;
        ShowPicture(cell.Find("Icon")!, CommonUtils.LoadDecoItemIconSprite(node.Area.Id, row.icon));
        cell.Find("Num")!.GetOrAdd<LocalizeText>().SetTerm(row.title);
        var button = BindClick("Button", tapped => GoTo(node, tapped), cell)!;
        button.Find("Icon")!.Get<Image>()!.Sprite = node.CostIcon;
        button.Find("Num")!.Get<Label>()!.Text = node.IsOwned ? LocalizationManager.Instance.GetLocalizedString("UI_button_go") : Utils.FormatNumber(row.price);
        button.Find("UIBg")!.Get<Image>()!.Sprite =
            ResourcesManager.Instance.GetSpriteVariant("CoomonAtlas", node.CanAfford ? "Common_Button_Green_Small" : "Common_Button_Gray_Small");
        Guide.RegisterTarget(GuideTargetType.GoDeco, button, default(SceneObject), IsForCoins(node) ? "" : $"{row.costId}", isReplace: CanMend(node), button);
    }

    void GoTo(DecoNode node, SceneObject button)
    {
        if (!node.CanAfford)
        {
            UIPopupNoMoneyController.ShowUI(node.Config.costId);
            return;
        }
        if (!node.Area.IsHere)
        {
            CommonUtils.OpenCommonConfirmWindow(new() { DescString = "UI_download_resources_tip" });
            return;
        }
        button.Get<Button>()!.Interactable = false;
        Guide.FinishCurrent(GuideTargetType.GoDeco, "");
        AnimCloseWindow(() => WayTo(node, isWanted: true));
    }

    /// <summary>Takes the player to a place, from the board by way of the village's gate.</summary>
    /// <param name="isWanted">The player pays its price on arrival.</param>
    internal static void WayTo(DecoNode node, bool isWanted = false) => VillageErrand.GoFor(isWanted ? DecoOperationType.Buy : DecoOperationType.Visit, node);

    internal static void ShowPicture(SceneObject icon, Sprite? picture)
    {
        icon.ActiveSelf = picture != null;
        icon.Get<Image>()!.Sprite = picture;
    }

    static bool IsForCoins(DecoNode node) => node.Config.costId == (int)UserData.ResourceId.Coin;

    static bool CanMend(DecoNode node) => IsForCoins(node) && node.CanAfford;

    static int RankOf(DecoNode node) => (UserData.ResourceId)node.Config.costId switch
    {
        UserData.ResourceId.Coin => 0,
        UserData.ResourceId.Seal or UserData.ResourceId.Dolphin => 1,
        _ => 2,
    };

    public static void OpenSample()
    {
        if (DecoManager.Instance.CurrentWorld == null)
            DecoManager.Instance.ShowWorld(1, fromLogin: false, focusToSuggestNode: false);
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupTask);
    }
}
