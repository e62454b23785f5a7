/// <summary>Biscuit's way through the evening: all stumps, what lies there, and how far he has come.</summary>
public class UIDogMainController : EventWindow, IPopsUp, ISampled
{
    public enum DogMainShowType { Open, Failed }

    const string Content = "Root/ScrollView/Viewport/Content", Way = Content + "/RewardSlider";
    const float BetweenStumps = 150;

    readonly List<DogHopeRewardItem> stumps = [];
    DogMainShowType shown;

    static DogHopModel Model => DogHopModel.Instance;

    public override WindowInfo? Info => new(UIWindowLayer.Normal);

    /// <summary>Shows Biscuit at the last stump, which ends his evening.</summary>
    public static bool ShowArrival() => Model.CanManualActivity() && UIManager.Instance.OpenHomeWindow(UINameConst.UIDogMain) != null;

    /// <summary>Tells of it once, then shows the way.</summary>
    public static bool CanShowUI()
    {
        if (!Model.IsOpenActivity())
            return false;
        DogFeature.Open();
        return true;
    }

    /// <summary>The player looks from the board, and need not be led there.</summary>
    public void SetStartButtonStatus(bool isShown) => GetItem("Root/Button")!.ActiveSelf = isShown;

    protected override void PrivateAwake()
    {
        BindEvent("Root/Button", action: _ => ToBoard());
        for (var i = 1; GetItem(Way)!.Find($"RewardGroup/{i}") is { } place; i++)
            stumps.Add(place.GetOrAdd<DogHopeRewardItem>());
    }

    protected override void OnOpenWindow(params object?[] objs)
    {
        shown = objs is [DogMainShowType type, ..] ? type : DogMainShowType.Open;
        Model.Record.IsShowStartView = true;
        RefreshUI();
        GetItem(Content)!.Rect!.AnchoredPosition -= new Vector2(Model.CurIndex * BetweenStumps, 0);
        if (shown == DogMainShowType.Open && !Model.IsMax())
            CountDown("Root/TimeGroup/Text", Model.GetActivityLeftTimeString, static () => Model.GetActivityLeftTime() == 0, Fail);
        if (Model.CanManualActivity())
            Model.EndActivity(isManual: true);
    }

    void RefreshUI()
    {
        var (isFailed, isThere) = (shown == DogMainShowType.Failed, Model.IsMax());
        for (var i = 0; i < Model.Stumps.Count; i++)
            stumps[i].Init(Model.Stumps[i], i < Model.FullStages ? DogHopeRewardItem.RewardStatus.Finish : isFailed ? DogHopeRewardItem.RewardStatus.Err : DogHopeRewardItem.RewardStatus.None);

        var (stump, before) = (Model.Stumps[Model.CurIndex], Model.GetIndexData(Model.CurIndex - 1)?.Score ?? 0);
        var (done, all) = (Math.Max(0, Model.TotalScore - before), stump.Score - before);
        GetItem<Label>("Root/Slider/Text").Text = $"{done}/{all}";
        GetItem<Slider>("Root/Slider").Value = (float)done / all;
        GetItem<Slider>(Way).Value = Model.FullStages;
        ShowNext("Icon", stump, 0);
        ShowNext("Icon2", stump, 1);

        GetItem("Root/Bubble")!.ActiveSelf = !isFailed;
        GetItem("Root/Gone")!.ActiveSelf = isFailed;
        GetItem<Puppet>("Root/BGGroup/PortraitSpine").Play(isFailed ? "sad" : isThere ? "happy" : "normal", loops: true);
        GetItem("Root/BGGroup/Sniff")!.ActiveSelf = !isFailed && !isThere;
        GetItem("Root/BGGroup/Dinner")!.ActiveSelf = isThere;
        if (isThere)
            GetItem(Content + "/Begun")!.Rect!.Width = GetItem(Content + "/Trail")!.Rect!.Width;
        GetItem("Root/TimeGroup")!.ActiveSelf = !isFailed && !isThere;
        SetStartButtonStatus(!isFailed && !isThere);
    }

    void ShowNext(string name, DogHopeReward stump, int index)
    {
        var icon = GetItem("Root/Slider/IconGroup/" + name)!;
        icon.ActiveSelf = index < stump.RewardId.Length;
        if (icon.ActiveSelf)
            icon.Get<Image>()!.Sprite = UserData.GetResourceIcon(stump.RewardId[index], UserData.ResourceSubType.Reward);
    }

    /// <summary>The smell is gone while the player watches.</summary>
    void Fail()
    {
        shown = DogMainShowType.Failed;
        RefreshUI();
        Model.EndActivity(isManual: false);
    }

    public static void OpenSample()
    {
        DogSample.Begin();
        UIManager.Instance.OpenHomeWindow(UINameConst.UIDogMain);
    }
}
