/// <summary>
/// Offers the looks of a place. Each that is tapped is tried on at once; the tick keeps it, the cross leaves all as it was.
/// This part lets the player choose, the other one puts the choice in place.
/// </summary>
public partial class DecoChoseNodeView : Component
{
    const string Group = "SelectFurnituresGroup/";

    /// <summary>With so many looks or more they are shown smaller.</summary>
    const int ManyLooks = 4;
    const float SmallScale = 0.9f;

    readonly EventListeners events = new();
    SceneObject panel = null!, list = null!, closeButton = null!, okButton = null!;
    DecoNode? node;
    DecoItem? chosen;
    bool fromFirstBuy;

    static MainDecorationController View => MainDecorationController.mainController!;
    static GuideSubSystem Guide => GuideSubSystem.Instance;

    /// <summary>Offers looks for a place. Where there is nothing to choose, it puts the only one up at once.</summary>
    /// <param name="isFirstBuy">The place was just bought and has to get one.</param>
    public void SetData(DecoNode place, List<DecoItem> looks, bool isFirstBuy)
    {
        (node, chosen, fromFirstBuy) = (place, null, isFirstBuy);
        Guide.Trigger(GuideTriggerPosition.ConfirmNode, $"{place.Id}");
        Guide.Trigger(GuideTriggerPosition.ConfirmNode, $"{place.Config.costId}");
        ShowChoice(true);
        closeButton.ActiveSelf = place.IsFinish;
        // What has to be earned elsewhere is not offered before it is.
        var offered = looks.FindAll(static look => look.Config.source == 0 || look.IsOwned);
        if (OnlyChoice(place, looks, out var only))
        {
            chosen = only;
            OnClickOk();
            return;
        }
        ShowLooks(offered);
        if ((offered.Find(look => look.Id == place.Storage.CurrentItemId) ?? offered.FirstOrDefault()) is { } first)
            SelectItem(first);
    }

    /// <summary>Shows looks that the player may only look at.</summary>
    public void PreView()
    {
        ShowChoice(false);
        closeButton.ActiveSelf = true;
    }

    public void OnClickCancel()
    {
        Forget();
        UIHomeMainController.ShowUI(isAnim: true);
        MainDecorationController.AnimShowUIs(isShow: false, isImmediately: false, DecoManager.Instance.OnNodeEndPreView);
        EventDispatcher.Instance.DispatchEvent(EventEnum.UNSELECT_NODE);
        EventDispatcher.Instance.DispatchEvent(new BuildBubblesShown(true));
    }

    /// <summary>Leaves as the cross does, if that may be pressed now.</summary>
    public void OnBack()
    {
        if (closeButton.ActiveSelf)
            OnClickCancel();
    }

    protected override void Created()
    {
        panel = Object.Find(Group + "Panel")!;
        list = Object.Find(Group + "FurnituresScrollRect/FurnituresLayout")!;
        closeButton = Object.Find(Group + "CloseSelectButton")!;
        okButton = Object.Find(Group + "SureSelectButton")!;
        closeButton.Get<Button>()!.Clicked += OnClickCancel;
        okButton.Get<Button>()!.Clicked += OnClickOk;
        Guide.RegisterTarget(GuideTargetType.ConfirmNode, okButton, topLayer: [okButton]);
        events.Add(EventEnum.NODE_PREVIEW_END, _ => OnClickCancel());
    }

    protected override void Destroyed() => events.Clear();

    /// <summary>A place with one look has no choice, and neither has one that goes with another place: it takes the look at the same position.</summary>
    static bool OnlyChoice(DecoNode place, List<DecoItem> looks, out DecoItem? only)
    {
        only = looks.FirstOrDefault();
        if (looks.Count == 0)
            return true;
        if (place.Config.nodeDepends < 1)
            return !place.IsFinish && place.Config.itemList.Length == 1;
        if (DecoManager.Instance.FindNode(place.Config.nodeDepends) is { } leader)
            only = looks.ElementAtOrDefault(leader.SelectItemIndex(leader.Storage.CurrentItemId)) ?? only;
        return !place.IsFinish;
    }

    void ShowChoice(bool isShown)
    {
        panel.ActiveSelf = list.ActiveSelf = okButton.ActiveSelf = isShown;
        Object.Find(Group + "Preview")!.ActiveSelf = !isShown;
    }

    void ShowLooks(List<DecoItem> looks)
    {
        list.LocalScale = new(looks.Count >= ManyLooks ? SmallScale : 1);
        list.ShowRows(looks, (cell, look) =>
        {
            cell.Find("Icon")!.Get<Image>()!.Sprite = CommonUtils.LoadDecoItemIconSprite(look.Node.Area.Id, look.Config.buildingIcon);
            var button = cell.Get<Button>()!;
            button.RemoveListeners();
            button.Clicked += () => SelectItem(look);
            cell.GetOrAdd<LookCell>().Look = look;
        });
    }

    void SelectItem(DecoItem look)
    {
        // The cells can still be touched while the panel goes.
        if (node == null || chosen == look)
            return;
        chosen = look;
        AudioManager.Instance.PlaySound(SoundId.DecoChoose);
        node.OnTap();
        EventDispatcher.Instance.DispatchEvent(new LookTried(node.Id, look.Id, fromFirstBuy));
        foreach (var cell in list.Children)
            if (cell.ActiveSelf)
                cell.Get<Animator>()?.Play(cell.Get<LookCell>()!.Look == look ? "FurnitureItem_Choice" : "FurnitureItem_Normal");
    }

    /// <summary>Lets go of the place, and the world takes touches again.</summary>
    internal void Forget()
    {
        (node, chosen, fromFirstBuy) = (null, null, false);
        View.Status = DecoUIStatus.Normal;
    }

    /// <summary>Remembers which look a cell shows.</summary>
    sealed class LookCell : Component
    {
        public DecoItem? Look;
    }
}
