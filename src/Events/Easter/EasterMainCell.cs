/// <summary>An egg on the painter's table. It is white at first, then painted and ready to be opened, and closed at last.</summary>
public class EasterMainCell : Component
{
    public enum RewardStatus { None, Finish, CanClaim }

    const int MostItems = 3, Paints = 4;
    const float BetweenRewards = 0.3f;
    const string CloseSound = "sfx_event_egg";

    public EasterReward Egg { get; private set; } = null!;
    public RewardStatus Status { get; private set; }

    /// <summary>What is in it, also once it is opened.</summary>
    public IReadOnlyList<ResData> Rewards { get; private set; } = [];

    static EasterModel Model => EasterModel.Instance;

    /// <summary>Something for the village has the egg to itself.</summary>
    bool HasLook => Egg.IsBuild && EasterModel.LooksIn(Rewards).Count > 0;

    SceneObject Group => Part(HasLook ? "BuildReward" : "ItemReward");

    /// <param name="previewed">Shows the places of the village that the egg has something for.</param>
    public void Init(EasterReward egg, Action taken, Action previewed)
    {
        (Egg, Rewards) = (egg, EasterModel.Inside(egg));
        Part("Lv/Text").Get<Label>()!.Text = $"{egg.Id}";
        Part("GetButton").Get<Button>()!.Clicked += taken;
        var paint = 1 + (egg.Id - 1) % Paints;
        Part("GetButton/Shell").Get<Image>()!.Sprite = Picture($"Half_{paint}");
        Part("BuildReward").ActiveSelf = HasLook;
        Part("ItemReward").ActiveSelf = !HasLook;
        Group.Find("Finish/Egg")!.Get<Image>()!.Sprite = Picture($"Egg_{paint}");
        if (HasLook)
            Show(Group, Rewards[0], previewed);
        else
            for (var i = 0; i < MostItems; i++)
                if (i < Rewards.Count)
                    Show(Part($"ItemReward/Item{i + 1}"), Rewards[i], previewed);
                else
                    Part($"ItemReward/Item{i + 1}").DestroyNow();
        Refresh();
    }

    /// <summary>Shows how far the egg is. One that was opened meanwhile closes.</summary>
    public void Refresh()
    {
        var wasReady = Status == RewardStatus.CanClaim;
        Status = Model.IsClaimed(Egg.Id) ? RewardStatus.Finish : Model.IsPainted(Model.Record, Egg) ? RewardStatus.CanClaim : RewardStatus.None;
        Part("GetButton").ActiveSelf = Status == RewardStatus.CanClaim;
        Part("Lv").Get<Image>()!.Sprite = Runtime.Current.Assets.Sprite(Status == RewardStatus.None ? "ShopAtlas/Stone" : "ShopAtlas/Stone_Gold");
        // A closed egg hides all else.
        foreach (var part in Group.Children)
            part.ActiveSelf = part.Name == "Finish" == (Status == RewardStatus.Finish);
        if (Status != RewardStatus.Finish || !wasReady)
            return;
        AudioManager.Instance.PlaySound(CloseSound, loop: false);
        Group.Find("Finish")!.Get<Animator>()!.Play("closed");
    }

    /// <summary>What was in eggs, which the player has already, flies to where it is kept.</summary>
    public static void Fly(IEnumerable<ResData> rewards, Vector3 from)
    {
        foreach (var (i, reward) in rewards.Where(static reward => !EasterModel.IsLook(reward.id)).Index())
            FlyGameObjectManager.Instance.FlyReward(reward, from, i * BetweenRewards);
    }

    /// <summary>The window leaves: nothing more can be taken.</summary>
    public void HideGetBtn() => Part("GetButton").Get<Button>()!.Interactable = false;

    void Show(SceneObject place, ResData reward, Action previewed)
    {
        EventWindow.Show(place, reward);
        if (!EasterModel.IsLook(reward.id))
            return;
        place.Find("Icon")!.Get<Image>()!.Sprite = Picture(Egg.Image);
        var info = place.Find("TipsBtn")!.Get<Button>()!;
        info.RemoveListeners();
        info.Clicked += previewed;
    }

    static Sprite? Picture(string name) => Runtime.Current.Assets.Sprite("EventEasterAtlas/" + name);

    SceneObject Part(string path) => Object.NeededPart(path, nameof(EasterMainCell))!;
}
