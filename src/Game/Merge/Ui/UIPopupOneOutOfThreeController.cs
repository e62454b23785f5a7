/// <summary>An opened choice chest: the player takes one of its things.</summary>
public class UIPopupOneOutOfThreeController : UIWindowController, ISampled
{
    readonly List<SceneObject> _items = [];
    SceneObject _claimBtn = null!, _choiceText = null!;
    TableMergeItem? _selectItem;
    TableMergeItem tableMergeItem = null!;
    int boxIndex;

    static GameConfigManager Tables => GameConfigManager.Instance;

    protected override void PrivateAwake()
    {
        _claimBtn = BindClick("Root/ItemGroup/Button", _ => OnClaim())!;
        _choiceText = GetItem("Root/ItemGroup/Text")!;
        _claimBtn.ActiveSelf = false;
        for (var i = 1; i <= 3; i++)
            _items.Add(GetItem($"Root/ItemGroup/Item{i}")!);
    }

    /// <summary>Takes the id of the chest and its cell.</summary>
    protected override void OnOpenWindow(params object?[] objs)
    {
        if (objs is not [int id, int index] || Tables.GetChoiceChest(id) is not { } chest || Tables.GetItemConfig(id) is not { } config)
            return;
        (tableMergeItem, boxIndex) = (config, index);
        GetItem<Image>("Root/BoxGroup/Icon").Sprite = MergeConfigManager.Instance.GetIcon(id);
        GetItem<LocalizeText>("Root/Title/Text").SetTerm(config.name_key);
        for (var i = 0; i < _items.Count; i++)
        {
            _items[i].ActiveSelf = i < chest.item.Length;
            if (i < chest.item.Length && Tables.GetItemConfig(chest.item[i]) is { } choice)
                Offer(_items[i], choice);
        }
    }

    void Offer(SceneObject cell, TableMergeItem choice)
    {
        GetItem<Image>("Icon", cell).Sprite = MergeConfigManager.Instance.GetIcon(choice.id);
        GetItem<LocalizeText>("Text", cell).SetTerm(choice.name_key);
        GetItem<Button>(cell).Clicked += () => SelectItem(cell, choice);
        GetItem<Button>("ButtonTip", cell).Clicked += () => MergeInfoView.Instance.OpenMergeInfo(choice);
    }

    void SelectItem(SceneObject cell, TableMergeItem choice)
    {
        _selectItem = choice;
        foreach (var other in _items)
            GetItem("Select", other)!.ActiveSelf = other == cell;
        (_claimBtn.ActiveSelf, _choiceText.ActiveSelf) = (true, false);
    }

    /// <summary>Exchanges the chest for the chosen thing. It is safe in the reward box before the window begins to close.</summary>
    void OnClaim()
    {
        if (_selectItem is not { } chosen || MergeManager.Instance.GetBoardItem(boxIndex)?.Id != tableMergeItem.id)
            return;
        MergeManager.Instance.TakeChoice(boxIndex, chosen);
        var from = Object.Position;
        AnimCloseWindow(() => FlyGameObjectManager.Instance.FlyIntoRewardBox(chosen.id, from));
    }

    public static void OpenSample() => UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupOneOutOfThree, 50201, 0);
}
