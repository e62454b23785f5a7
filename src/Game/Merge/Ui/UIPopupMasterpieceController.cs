/// <summary>Celebrates the first thing of the highest level of its line, shows all that has led there, and hands out the collection's gift for it.</summary>
public class UIPopupMasterpieceController : UIWindowController, ISampled
{
    /// <summary>Until the merge can be seen.</summary>
    const float Delay = 0.9f;

    const int TitleSound = 43, TakeSound = 29;

    TableMergeItem? thing;

    static GameConfigManager Tables => GameConfigManager.Instance;
    static MergeManager Model => MergeManager.Instance;

    /// <summary>Celebrates a thing that was just made for the first time, if nothing can become of it and the player is not busy with something else.</summary>
    public static void Celebrate(TableMergeItem made)
    {
        if (made.next_level < 1 && Model.HasGalleryGift(made.id))
            new Sequence().ThenWait(Delay).Then(() =>
            {
                if (MergeMainController.Instance is { IsActive: true } && !UIManager.Instance.HavePopUpWindow && !GuideSubSystem.Instance.IsShowingGuide())
                    UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupMasterpiece, made);
            });
    }

    public override bool OnBack()
    {
        Take();
        return true;
    }

    protected override void PrivateAwake()
    {
        BindClick("Root/ContentGroup/Button", _ => Take());
        AudioManager.Instance.PlaySound(TitleSound);
    }

    /// <summary>Takes the thing.</summary>
    protected override void OnOpenWindow(params object?[] objs)
    {
        if (objs is not [TableMergeItem made, ..])
            return;
        thing = made;
        GetItem<LocalizeText>("Root/Title/Text").SetTerm(made.name_key);
        GetItem<Image>("Root/Thing/Icon").Sprite = MergeConfigManager.Instance.GetIcon(made.id);
        var steps = GetItem("Root/ContentGroup/Steps")!;
        steps.DestroyChildren();
        foreach (var step in Tables.GetMergeInLineItems(made.in_line) ?? [made])
            new SceneObject($"{step.level}", steps).Add<Image>().Sprite = MergeConfigManager.Instance.GetIcon(step.id);
        GetItem<Image>("Root/ContentGroup/Gift/Icon").Sprite = UserData.GetResourceIcon(made.gallery_award[0], UserData.ResourceSubType.Big);
        GetItem<LocalizeText>("Root/ContentGroup/Gift/Num").SetText(Utils.FormatCount(made.gallery_award[1]));
    }

    void Take()
    {
        if (thing is not { } made)
            return;
        thing = null;
        AudioManager.Instance.PlaySound(TakeSound);
        var from = GetItem("Root/ContentGroup/Gift/Icon")!.Position;
        AnimCloseWindow(() => MergeInfoUpCell.TakeGift(made, from));
    }

    public static void OpenSample() => UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupMasterpiece, Tables.GetItemConfig(2009));
}
