namespace TMatch;

/// <summary>A place in the bar over the windows: one thing, how many the player has, and a way to more.</summary>
public sealed class ItemBar : Component
{
    const string TemplatePath = "Module/Item/Prefabs/ItemBar";
    const float CountSeconds = 0.5f, Width = 185;

    /// <summary>What a place shows.</summary>
    /// <param name="OnAddBtnClick">What the plus does.</param>
    /// <param name="DefaultValue">The number that stands there first; -1 for what the player has.</param>
    public sealed record Data(int Id, bool IsShowAddBtn = true, bool IsShowFlyAnim = true, Action? OnAddBtnClick = null, int DefaultValue = -1)
    {
        public int DefaultValue { get; set; } = DefaultValue;
    }

    readonly EventListeners events = new(EventDispatcher.Instance);
    Data? data;
    Image imgIcon = null!;
    Button btnAdd = null!;
    SceneObject rectBg = null!;
    LocalizeText txtNum = null!;
    Tween? counting;
    Sequence? pulse;

    /// <summary>The number that is shown, and the one that it will be.</summary>
    int num, tNum;

    /// <summary>The thing that it shows, if any.</summary>
    public int? Id => data?.Id;

    static ItemModel Items => ItemModel.Instance;

    public static ItemBar? LoadItemBar(SceneObject parent, Data? data = null)
    {
        var bar = ResourcesManager.Instance.LoadResource<Template>(TemplatePath)?.Make(parent).Add<ItemBar>();
        bar?.SetData(data);
        return bar;
    }

    /// <summary>Shows another thing, or nothing.</summary>
    public void SetData(Data? data)
    {
        Clear();
        this.data = data;
        Object.ActiveSelf = data != null;
        if (data == null)
            return;
        rectBg.MakeRect().Width = Width;
        imgIcon.Sprite = ResUtil.GetIcon((ResourceId)data.Id);
        SetNum(tNum = data.DefaultValue < 0 ? Items.GetNum(data.Id) : data.DefaultValue);
        data.DefaultValue = -1;
        RefreshAddBtn();
        if (data.IsShowFlyAnim)
            ItemFlyModel.Instance.RegisterFlyTo(data.Id, imgIcon.Object, OnItemFly, OnItemArrive);
        events.Add<ItemMaxUpdateEvent>(changed =>
        {
            if (changed.Id == data.Id)
                SetNum(Items.GetNum(data.Id));
        });
    }

    /// <summary>Nothing arrives here any more.</summary>
    public void Clear()
    {
        pulse?.Kill();
        counting?.Kill();
        events.Clear();
        if (data is { IsShowFlyAnim: true })
            ItemFlyModel.Instance.UnregisterFlyTo(data.Id, imgIcon.Object, OnItemFly);
        data = null;
    }

    /// <summary>Counts to a number.</summary>
    public void SetTNum(int tNum)
    {
        this.tNum = tNum;
        counting?.Kill();
        counting = Tweens.Count(num, tNum, CountSeconds, value => SetNum((int)value)).Ease(Ease.Linear).Of(this);
        RefreshAddBtn();
    }

    protected override void Created()
    {
        rectBg = Object.Find("BgImage")!;
        imgIcon = rectBg.Find("Icon")!.Get<Image>()!;
        txtNum = rectBg.Find("textCount")!.GetOrAdd<LocalizeText>();
        btnAdd = rectBg.Find("btnAdd")!.Get<Button>()!;
        btnAdd.Clicked += OnAddClick;
    }

    /// <summary>What costs nothing for a while says how long, and what there cannot be more of has no plus.</summary>
    void SetNum(int num)
    {
        this.num = num;
        txtNum.SetText(Items.GetCountdown(data!.Id) is > 0 and var left ? CommonUtils.GetLimitTimeNumText((int)(left / 1000)) : Utils.FormatNumber(num));
    }

    void RefreshAddBtn() =>
        btnAdd.Object.ActiveSelf = (data!.IsShowAddBtn || data.OnAddBtnClick != null) && !Items.IsNumMax(data.Id) && Items.GetCountdown(data.Id) == 0;

    /// <summary>What left before the bar was laid out anew is counted already.</summary>
    void OnItemFly(int delta, ulong version)
    {
        if (version >= UIItemTop.Version)
            SetTNum(tNum + delta);
    }

    void OnItemArrive()
    {
        pulse?.Kill();
        imgIcon.Object.LocalScale = Vector3.One;
        pulse = new Sequence().Then(imgIcon.Object.ScaleTo(1.2f, 0.05f)).Then(imgIcon.Object.ScaleTo(1, 0.05f));
        pulse.Repeat(3);
    }

    void OnAddClick()
    {
        AudioManager.Instance.PlayBtnTap();
        data?.OnAddBtnClick?.Invoke();
    }
}
