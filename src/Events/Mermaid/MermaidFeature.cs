using static AutoPopUI;

/// <summary>The mermaid at the moonlit river.</summary>
public sealed class MermaidFeature : Feature
{
    /// <summary>Her tile on the table over the board.</summary>
    public const string Tile = "Prefabs/Merge/MergeMermaid";

    /// <summary>What opens beside her window or from it.</summary>
    static readonly string[] beside = [UINameConst.UIPopupMermaidStartPreview, UINameConst.UIPopupMermaidAddDay], atPlaces = [UINameConst.MermaidMapPreview, UINameConst.MermaidMapBuild];

    static MermaidModel River => MermaidModel.Instance;
    static int Multiple => UIPopupMermaidDoubleController.Multiple;

    public override IEnumerable<HomeButton> Buttons => [HomeButton.Of<Aux_Mermaid>("Mermaid", "Icon_Mermaid", "UI_home_river")];
    public override IEnumerable<Action> Loads => [Register];

    public override IEnumerable<AutoPopUI> PopUps =>
    [
        Of(UINameConst.UIPopupMermaidMain, [.. beside, .. atPlaces]) with { BackHome = 60, IsSingle = true, IsNew = IsNew },
        Of(UINameConst.UIPopupMermaidMain, [.. beside, .. atPlaces, UINameConst.UIStory]) with { FirstHome = 40, IsNew = IsNew },
        Of(UINameConst.UIPopupMermaidMain, beside) with { EnterGame = 10, IsNew = IsNew },
        Of(UINameConst.UIPopupMermaidDouble) with { BackHome = 160, FirstHome = 70 },
    ];

    public override void Forget() => River.Forget();

    /// <summary>She has come, or her time is over and more can be had.</summary>
    static bool IsNew() => River.IsOpened() && !River.IsPreheating() && (!River.IsShowStart() || River.IsWaitBuyExtendDay);

    static void Register()
    {
        ActivityManager.Instance.Register(MultipleScoreModel.Instance);
        ActivityManager.Instance.Register(River);
        StoreModel.Instance.AddDelivery(StoreModel.eProductType.MermaidExtend, River.PurchaseSuccess, "mermaid");
        TableEntries.Instance.Add(Tile, static () => River.IsStart);
        BoardScenery.Instance.Add("Prefabs/Activity/Mermaid", static () => River.IsStart);
        PlaceSales.Instance.Add(UserData.ResourceId.Mermaid, new(UINameConst.MermaidMapBuild, UINameConst.MermaidMapPreview, UINameConst.MermaidSlider));
        UserData.Instance.Keep(UserData.ResourceId.Mermaid, River.GetScore, static now => River.AddScore(now - River.GetScore()));
        OrderExtras.Instance.Add(new((int)UserData.ResourceId.Mermaid, "MermaidIcon", static order => River.GetTaskValue(order, isMultiply: false), ItemChangeReason.DogGet)
        {
            Paid = static order => River.GetTaskValue(order, isMultiply: true),
            Note = static () => Multiple > 1 ? $"X{Multiple}" : "",
            Tapped = static () =>
            {
                if (River.IsOpened())
                    UIManager.Instance.OpenHomeWindow(Multiple > 1 ? UINameConst.UIPopupMermaidDouble : UINameConst.UIPopupMermaidMain);
            },
            Show = MergeMermaid.Receive,
        });
    }
}
