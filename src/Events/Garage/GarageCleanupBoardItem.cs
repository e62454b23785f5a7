/// <summary>A place on the shelf: covered at first, then dark while its thing is missing, green when it lies on the board, and golden at last.</summary>
public class GarageCleanupBoardItem : Component
{
    int index;

    static GarageCleanupModel Model => GarageCleanupModel.Instance;

    StorageGarageCleanupBoardItem Place => Model.GetBoard().Items[index];

    /// <summary>Shows a place of the shelf that the player fills now.</summary>
    public void SetData(int index)
    {
        this.index = index;
        Part("Icon").Get<Image>()!.Sprite = UserData.GetResourceIcon(Place.Id);
        Object.Get<Animator>()!.Play("normal");
        UpdateStatus();
    }

    public void UpdateStatus()
    {
        Part("QuestionMark").ActiveSelf = !Model.GetBoard().IsReveal;
        ShowAtHome(GarageCleanupModel.IsAtHome(Place));
        UpdateIsHave();
    }

    /// <summary>Shows whether the thing lies on the board, once the player knows which it is.</summary>
    public void UpdateIsHave()
    {
        var isAtHome = GarageCleanupModel.IsAtHome(Place);
        var isHere = !isAtHome && Model.GetBoard().IsReveal && GarageCleanupModel.IsHave(Place.Id);
        Part("Possess").ActiveSelf = isHere;
        Part("BGGreen").ActiveSelf = isHere;
        Part("TipsBtn").ActiveSelf = !isAtHome && !isHere && Model.GetBoard().IsReveal;
    }

    /// <summary>Takes the cover off.</summary>
    public void Reveal() => Play("QuestionMark_disappear", UpdateStatus);

    /// <summary>The thing is put in.</summary>
    public void PutIn(Action done) => Play("Icon_disappear", done);

    /// <summary>The light of the place goes on.</summary>
    public void LightUp()
    {
        ShowAtHome(true);
        Play("Finish_appear", static () => { });
    }

    /// <summary>What the thing brought flies away from here.</summary>
    public void ShowRewards(IReadOnlyList<ResData> rewards)
    {
        foreach (var reward in rewards)
            FlyGameObjectManager.Instance.FlyReward(reward, Part("Icon").Position);
    }

    protected override void Created()
    {
        Object.Get<Button>()!.Clicked += OnItemClick;
        Part("TipsBtn").Get<Button>()!.Clicked += () => WareCell.Explain(Place.Id);
    }

    /// <summary>A tap on a box opens them all, and nothing can be asked of a place until its cover has gone.</summary>
    void OnItemClick()
    {
        if (Part("QuestionMark").ActiveSelf)
        {
            AudioManager.Instance.PlaySound(UISoundConst.Click);
            Object.GetAbove<UIGarageCleanupMainController>()!.Reveal();
            return;
        }
        if (Model.GetBoard() is not { IsReveal: true } shelf || GarageCleanupModel.IsAtHome(Place))
            return;
        if (shelf.IsStart && GarageCleanupModel.IsHave(Place.Id))
            UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupGarageCleanupSubmit, index);
        else
            WareCell.Explain(Place.Id);
    }

    void ShowAtHome(bool isAtHome)
    {
        Part("Finish").ActiveSelf = isAtHome;
        if (!isAtHome)
            return;
        Part("Possess").ActiveSelf = false;
        Part("BGGreen").ActiveSelf = false;
        Part("TipsBtn").ActiveSelf = false;
    }

    void Play(string clip, Action done) => Object.Get<Animator>()!.Play(clip).WhenDone(done);

    SceneObject Part(string name) => Object.Find(name)!;
}
