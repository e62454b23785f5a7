/// <summary>The piggy bank looks in at the board after each order, takes the gems that fly to it, and goes.</summary>
public class MergePigBoxController : Component
{
    const float FlySeconds = 0.5f, FlyDelay = 0.6f, StaySeconds = 1.2f;

    /// <summary>The pigs of a row, the first one first.</summary>
    static readonly string[] _mergeBoxImageName = ["Game_Pig_BG3", "Game_Pig_BG4", "Game_Pig_BG5"];

    /// <summary>The pig that was here last; -1 for none.</summary>
    int _curPigIndex = -1;

    /// <summary>The pig that the player has now.</summary>
    internal static Sprite Picture => Runtime.Current.Assets.Sprite($"OrderAtlas/{_mergeBoxImageName.ElementAtOrDefault(Model.GetCurIndex()) ?? _mergeBoxImageName[0]}");

    static PigBankModel Model => PigBankModel.Instance;

    /// <summary>Lets the gems of an order fly in, if the player saves any and is still at the board. They are in the bank already.</summary>
    public void Collect(Vector3 from)
    {
        if (Object.Parent is not { IsActive: true } || !Model.IsOpened() || Model.GetAdPigBankTable() is not { } bank)
            return;
        Object.ActiveSelf = true;
        Part("TextGroup").ActiveSelf = false;
        Part("PigIcon").Get<Image>()!.Sprite = Picture;
        Part("Vfx_open").ActiveSelf = _curPigIndex >= 0 && _curPigIndex != Model.GetCurIndex();
        _curPigIndex = Model.GetCurIndex();
        Play(UIAnimationConst.Appear);
        FlyGameObjectManager.Instance.FlyObject(Part("Gem"), from, Object.Position, showEffect: true, FlySeconds, FlyDelay, () =>
        {
            if (this.Exists() && IsActive)
                PlayPigBankAnim(bank);
        });
    }

    protected override void Deactivated()
    {
        CancelRepeat(nameof(Leave));
        Object.ActiveSelf = false;
    }

    void PlayPigBankAnim(PigBank bank)
    {
        var isFull = Model.IsFull();
        Part("TextGroup/Label").Get<Label>()!.Text = isFull ? LocalizationManager.Instance.GetLocalizedString("UI_pig_full") : $"+{bank.Value}";
        Part("TextGroup").ActiveSelf = true;
        Part("vfx_coin_full").ActiveSelf = false;
        Part("vfx_coin_full").ActiveSelf = isFull;
        Play("shake");
        Repeat(nameof(Leave), StaySeconds, StaySeconds, Leave);
    }

    void Leave()
    {
        CancelRepeat(nameof(Leave));
        Play(UIAnimationConst.DisAppear);
    }

    void Play(string clip) => Object.Get<Animator>()!.Play(clip);

    SceneObject Part(string path) => Object.NeededPart(path, nameof(MergePigBoxController))!;
}
