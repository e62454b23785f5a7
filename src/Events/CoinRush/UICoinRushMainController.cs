/// <summary>The clockmaker's machine with its tubes: those to fill first, full ones at the end.</summary>
public class UICoinRushMainController : EventWindow, ISampled
{
    static CoinRushModel Model => CoinRushModel.Instance;

    protected override void PrivateAwake() =>
        CountDown("Root/TimeGroup/TimeText", Model.GetActivityLeftTimeString, static () => !Model.IsOpened(), () => AnimCloseWindow());

    protected override void OnOpenWindow(params object?[] objs)
    {
        Show(GetItem("Root/Slider/Icon")!, Model.FinialRewards[0]);
        GetItem<Slider>("Root/Slider").Value = (float)Model.Level / Model.MaxLevel;
        GetItem<Label>("Root/Slider/Text").Text = $"{Model.Level}/{Model.MaxLevel}";
        GetItem("Root/Scroll View/Viewport/Content")!.ShowRows([.. Model.Tubes.OrderBy(Model.IsFull)], static (row, tube) =>
        {
            row.Find("Lv/Text")!.Get<Label>()!.Text = $"{tube.Level}";
            row.Find("Lv")!.Get<Image>()!.Sprite = Runtime.Current.Assets.Sprite(Model.IsFull(tube) ? "ShopAtlas/Stone_Gold" : "ShopAtlas/Stone");
            var item = row.GetOrAdd<CoinRushTaskItem>();
            item.Init(tube, Model.CollectCoinCount);
            item.RefreshView(Model.IsFull(tube));
        });
    }

    public static void OpenSample()
    {
        CoinRushSample.Begin();
        UIManager.Instance.OpenHomeWindow(UINameConst.UICoinRushMain);
    }
}
