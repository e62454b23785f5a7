/// <summary>A boat in the race: its place, its name, how far it is, and a box with the prizes of that place.</summary>
public class UIDailyRankItem : Component
{
    const float BubbleSeconds = 2, SailSeconds = 0.6f, WaveSeconds = 2.8f;
    const int Boats = 5;

    readonly List<SceneObject> icons = [];
    StorageDailyRank race = null!;
    int shownPlace;

    public bool IsSelf { get; private set; }
    public string UserName { get; private set; } = "";
    public int Score { get; private set; }

    public void InitData(string name, int score, bool isSelf, StorageDailyRank dailyRank)
    {
        UserName = name;
        Score = score;
        IsSelf = isSelf;
        race = dailyRank;
        Part("NameGroup/Text").Get<LocalizeText>()!.SetTerm(name);
        Part("BoxGroup/BubbleGroup").ActiveSelf = false;
        Part("BoxGroup").Get<Button>()!.Clicked += ShowPrizes;
        // Each has waves of its own.
        Part("NameGroup").Get<Animator>()!.Play("loop", from: Chance.Range(0, WaveSeconds));
    }

    /// <summary>The boat sails to where it stands now.</summary>
    /// <param name="first">The points of the first boat.</param>
    public void UpdateData(int place, int score, int first, bool isMoving)
    {
        Score = score;
        Part("LevelNum/First").ActiveSelf = place == 1;
        Part("LevelNum/Other").ActiveSelf = place != 1;
        Part("LevelNum/Other/Text").Get<Label>()!.Text = $"{place}";
        Part("ScoreGroup/Text").Get<Label>()!.Text = $"{score}";
        Sail(first > 0 ? (float)score / first : 0, ((Boats + 1) / 2f - place) * Object.Rect!.Height, isMoving ? SailSeconds : 0);
        if (place != shownPlace)
            FillBox(place);
        shownPlace = place;
    }

    /// <summary>Keeps the bubble over the other boats.</summary>
    public void SetOrder(int order) => Part("BoxGroup/BubbleGroup").Get<Canvas>()!.Order = order;

    /// <summary>Each rival has a boat of his own.</summary>
    public void SetBoat(string sprite) => Part("NameGroup/Body/Boat").Get<Image>()!.Sprite = Runtime.Current.Assets.Sprite("EventRaceAtlas/" + sprite);

    /// <summary>Along the lane, and over to another one.</summary>
    void Sail(float along, float lane, float seconds)
    {
        var slider = Object.Get<Slider>()!;
        Object.KillTweens();
        slider.KillTweens();
        Object.MoveAnchoredTo(new(0, lane), seconds).Ease(Ease.SineInOut);
        Tweens.Run(slider.Value, along, seconds, now => slider.Value = now).Ease(Ease.SineInOut).Of(slider);
    }

    void FillBox(int place)
    {
        icons.ForEach(static icon => icon.Destroy());
        icons.Clear();
        Part("BoxGroup").ActiveSelf = place <= DailyRankModel.Winners;
        if (place > DailyRankModel.Winners)
            return;
        Part("BoxGroup").Get<Image>()!.Sprite = Runtime.Current.Assets.Sprite($"ShopAtlas/Trunk_{DailyRankModel.Winners + 1 - place}");
        var model = Part("BoxGroup/BubbleGroup/Icon1");
        model.ActiveSelf = false;
        foreach (var prize in DailyRankModel.GetRankReward(place, race))
        {
            var icon = model.Copy(model.Parent!);
            icon.ActiveSelf = true;
            icon.Get<Image>()!.Sprite = UserData.GetResourceIcon(prize.id, UserData.ResourceSubType.Big);
            icons.Add(icon);
        }
    }

    void ShowPrizes()
    {
        AudioManager.Instance.PlaySound(UISoundConst.Click);
        Part("BoxGroup/BubbleGroup").ActiveSelf = true;
        Repeat(nameof(ShowPrizes), BubbleSeconds, BubbleSeconds, () =>
        {
            CancelRepeat(nameof(ShowPrizes));
            Part("BoxGroup/BubbleGroup").ActiveSelf = false;
        });
    }

    SceneObject Part(string path) => Object.NeededPart(path, nameof(UIDailyRankItem))!;
}
