/// <summary>The bag: what the player keeps beside the board, with the slots of the village card before the others.</summary>
public class UIPopupMergePackageController : UIWindowController, ISampled
{
    const int Columns = 5;

    /// <summary>The window is as high as its cells need, up to this.</summary>
    const float MostHeight = 1000, HeightAround = 214;

    /// <summary>A marked cell further down is scrolled to.</summary>
    const int VisibleRows = 4;

    readonly List<MergePackageUnit> Bagunits = [];
    SceneObject _masterCardGroup = null!, _masterCardRoot = null!, _normalRoot = null!;
    ScrollArea _packageRoot = null!;

    static MergeManager Model => MergeManager.Instance;
    static GameConfigManager Tables => GameConfigManager.Instance;

    protected override void PrivateAwake()
    {
        _packageRoot = GetItem<ScrollArea>("Root/ContentGroup/UnitList");
        _masterCardGroup = GetItem("Root/ContentGroup/UnitList/Viewport/Content/MasterCard")!;
        _masterCardRoot = GetItem("Content", _masterCardGroup)!;
        _normalRoot = GetItem("Root/ContentGroup/UnitList/Viewport/Content/Normal/Content")!;
    }

    protected override void OnOpenWindow(params object?[] objs)
    {
        Model.ReMapBag();
        RefreshBag();
    }

    protected override void OnCloseWindow(bool destroy) => MergeResourceManager.Instance.CancelMergeResource(MergeResourceManager.MergeSourcesType.Pack);

    /// <summary>Makes the cells anew: the card's things and free slots, the bag's things and free slots, the slot for sale.</summary>
    void RefreshBag()
    {
        if (MergeResourceManager.Instance.MergeSources == MergeResourceManager.MergeSourcesType.Pack)
            MergePromptManager.Instance.HidePrompt();
        _masterCardRoot.DestroyChildren();
        _normalRoot.DestroyChildren();
        Bagunits.Clear();
        _masterCardGroup.ActiveSelf = Model.GetVipBagSlots() > 0;
        for (var i = 0; i < Model.GetVipBagSlots(); i++)
            if (i < Model.GetVipBagCount())
                AddThing(_masterCardRoot, Model.GetVipBagItem(i).Id, MergePackageUnitType.vipBag, i);
            else
                Add(_masterCardRoot, null, MergePackageUnitType.vipBagUnlock);
        for (var i = 0; i < Model.GetBagCapacity(); i++)
            if (i < Model.GetBagCount())
                AddThing(_normalRoot, Model.GetBagItem(i).Id, MergePackageUnitType.bag, i);
            else
                Add(_normalRoot, null, MergePackageUnitType.bagUnlock);
        if (NextSlot() is { } slot)
            Add(_normalRoot, null, MergePackageUnitType.baglock, slot.CointCost).Clicked = AddBagUnit;
        else
            Add(_normalRoot, null, MergePackageUnitType.bagMax);
        Runtime.Current.Interface.LayOut();
        GetItem("Root")!.Rect!.Height = Math.Min(MostHeight, _packageRoot.Content!.Rect!.Height + HeightAround);
        MarkWanted();
    }

    MergePackageUnit Add(SceneObject parent, TableMergeItem? config, MergePackageUnitType type, int count = 0)
    {
        var unit = MergePackageUnit.Make(parent);
        unit.SetItemInfomation(config, type, count);
        Bagunits.Add(unit);
        return unit;
    }

    void AddThing(SceneObject parent, int id, MergePackageUnitType type, int slot)
    {
        var unit = Add(parent, Tables.GetItemConfig(id), type);
        var position = Bagunits.Count - 1;
        unit.Clicked = () => TakeOut(unit, slot, position);
        unit.TipsClicked = () => Explain(unit);
    }

    /// <summary>Points to the thing that the player was sent here for.</summary>
    void MarkWanted()
    {
        var marked = Enumerable.Range(0, Bagunits.Count).FirstOrDefault(i => MergeResourceManager.Instance.MergeResourceHandle(MergeResourceManager.MergeSourcesType.Pack, i), -1);
        if (marked < 0)
            return;
        var rows = (Bagunits.Count + Columns - 1) / Columns;
        if (marked >= VisibleRows * Columns)
            _packageRoot.VerticalPosition = 1 - marked / Columns / (float)Math.Max(1, rows - 1);
        if (MergePromptManager.Instance.ShowPrompt(Bagunits[marked].Object.Position, 1) is not { } pointer)
            return;
        pointer.Object.Parent = Bagunits[marked].Object;
        pointer.Object.LocalPosition = Vector3.Zero;
        pointer.Object.LocalScale = Vector3.One;
    }

    static TableBag? NextSlot() => Model.GetBagCapacity() < Tables.BagList.Count ? Tables.BagList[Model.GetBagCapacity()] : null;

    void AddBagUnit()
    {
        if (NextSlot() is not { } slot)
            return;
        const int gems = (int)UserData.ResourceId.Diamond;
        if (!UserData.Instance.CanAford(gems, slot.CointCost, out var need))
        {
            BuyResourceManager.Instance.TryShowBuyResource(gems, "", $"{Model.GetBagCapacity()}", "diamond_lack_bag", true, need);
            return;
        }
        UserData.Instance.CosumeRes(gems, slot.CointCost, new(ItemChangeReason.BuyBag));
        Model.storageBoard.BagCapacity++;
        RefreshBag();
    }

    /// <summary>Lets a thing hop to the nearest free cell of the board, and closes the bag.</summary>
    void TakeOut(MergePackageUnit unit, int slot, int position)
    {
        var from = unit.Object.Position;
        var target = Model.FindEmptyGrid(position);
        if (target < 0)
        {
            MergePromptManager.Instance.ShowTextPrompt(from, 1);
            return;
        }
        if (!IsWindowOpened)
            return;
        AudioManager.Instance.PlaySound(SoundId.ItemOut);
        MergeBoard.SelectNone();
        if (unit.mType == MergePackageUnitType.vipBag)
            Model.UseVipBgItem(slot, target);
        else
            Model.UseBgItem(slot, target);
        MergeMainController.Instance?.LetHop(from, target, RefreshItemSource.bag);
        CloseWindowWithinUIMgr(destroy: true);
    }

    void Explain(MergePackageUnit unit)
    {
        var config = unit.mergeItemConfig;
        CloseWindowWithinUIMgr(destroy: true);
        MergeInfoView.Instance.OpenMergeInfo(config, () => UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupMergePackage), isShowGetResource: true);
    }

    public static void OpenSample()
    {
        foreach (var id in (int[])[1003, 2104, 100104])
            MergeManager.Instance.AddBagItem(new() { Id = id, State = (int)MergeItemStatus.open });
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupMergePackage);
    }
}
