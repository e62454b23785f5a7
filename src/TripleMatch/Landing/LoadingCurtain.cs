namespace TMatch;

/// <summary>Covers the way between the village and the ferry. Nothing can be touched meanwhile.</summary>
public abstract class LoadingCurtain(float seconds) : UIWindowControllerEx
{
    /// <summary>The next place needs a frame until it can be seen.</summary>
    const float ArrivalSeconds = 0.05f;

    public override UIWindowType WindowType => UIWindowType.Fixed;
    public override UIWindowLayer WindowLayer => UIWindowLayer.Loading;

    protected override void OnOpenWindow(UIWindowData? data)
    {
        base.OnOpenWindow(data);
        isPlayDefaultOpenAudio = isPlayDefaultCloseAudio = false;
        global::UIRoot.Instance.BlockInput(this);
        if (data is Data { Callback: { } callback })
            After(seconds, callback);
        After(seconds + ArrivalSeconds, () => CloseWindowWithinUIMgr(destroy: true));
    }

    /// <param name="callback">Runs behind the curtain.</param>
    protected sealed class Data(Action callback) : UIWindowData
    {
        public Action Callback => callback;
    }
}

/// <summary>The way to the ferry.</summary>
public sealed class UILoadingEnter() : LoadingCurtain(1.5f)
{
    const string Curtain = "TMatch/Prefabs/TMLoading1";

    public static void Open(Action onClose)
    {
        var assets = Runtime.Current.Assets;
        assets.Load<Template>(Curtain)?.Want(assets);
        global::CommonUtils.ShowWithPictures(() => UIManager.Instance.OpenWindow<UILoadingEnter>(Curtain, new Data(onClose)));
    }
}

/// <summary>The way home.</summary>
public sealed class UILoadingExit() : LoadingCurtain(1)
{
    public static void Open(Action onClose) => UIManager.Instance.OpenWindow<UILoadingExit>("TMatch/Prefabs/TMLoading2", new Data(onClose));
}
