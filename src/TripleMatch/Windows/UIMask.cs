namespace TMatch;

/// <summary>Takes all touches and the back key while anybody wants that.</summary>
public sealed class UIMask : UIWindow
{
    sealed class Counter
    {
        internal int Count;
    }

    static readonly PerRuntime<Counter> wanted = new(static () => new());

    public override UIWindowLayer WindowLayer => UIWindowLayer.Guide;

    /// <summary>Each who switches it on switches it off again.</summary>
    public static void Enable(bool enable)
    {
        var count = wanted.Value.Count += enable ? 1 : -1;
        if (count < 0)
        {
            Log.Error($"UIMask count < 0:{count}");
            wanted.Value.Count = 0;
        }
        else if (enable && count == 1)
            UIManager.Instance.OpenWindow<UIMask>("Utils/UIMask");
        else if (!enable && count == 0)
            UIManager.Instance.CloseWindow<UIMask>(destroy: true);
    }

    protected override void PrivateAwake() => isPlayDefaultOpenAudio = isPlayDefaultCloseAudio = false;
}
