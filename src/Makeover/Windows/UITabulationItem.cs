/// <summary>A level in the list: to be played, to be fetched, or closed until enough places are restored. Without a level it tells that there will be more.</summary>
public class UITabulationItem : Component
{
    /// <summary>Since this lesson nobody needs to be shown how to begin a level.</summary>
    const int LessonOfList = 215;
    const int MostRewards = 2;

    TableMoLevel? _levelConfig;
    SceneObject normal = null!;

    /// <summary>Looked up again whenever a download may have changed it.</summary>
    bool? isThere;

    public void Init(TableMoLevel? level, Action<TableMoLevel> play)
    {
        (_levelConfig, isThere) = (level, null);
        normal = Object.Find("Normal")!;
        var isOpen = level != null && MakeoverModel.Instance.IsUnLock(level);
        (normal.ActiveSelf, Object.Find("Lock")!.ActiveSelf, Object.Find("comingsoon")!.ActiveSelf) = (isOpen, level != null && !isOpen, level == null);
        if (level == null)
            return;
        ShowRewards(level, Object.Find(isOpen ? "Normal" : "Lock")!);
        if (!isOpen)
        {
            Text("Lock/LevelText").SetText(() => NumberOf(level));
            Text("Lock/Text").SetText(() => LocalizationManager.Instance.GetLocalizedStringWithFormats("ui_asmr_unlock_day", $"{level.unlockNodeNum}"));
            // Whoever wants to look below the cover is shown when he may.
            Bind(Object.Find("Lock/Cover")!, () => Object.Find("Lock/Text")!.Get<Animator>()!.Play("shake"));
            return;
        }
        ShowProgress(level);
        var button = normal.Find("PlayButton")!;
        Bind(button, () => play(level));
        Bind(normal.Find("Download/DownloadButton")!, () => Download(level));
        ShowDownload();
        GuideSubSystem.Instance.RegisterTarget(GuideTargetType.AsmrPlay, button, targetParam: $"{level.id}", topLayer: button);
        if (!GuideSubSystem.Instance.isFinished(LessonOfList))
            GuideSubSystem.Instance.Trigger(GuideTriggerPosition.ASMR_Play, $"{level.id}", $"{level.id}");
    }

    /// <summary>Shows whether the level can be played, is on its way, or has to be fetched first.</summary>
    public void ShowDownload()
    {
        if (_levelConfig is not { } level || !normal.ActiveSelf)
            return;
        var progress = ASMR.Model.Instance.ProgressOf(level);
        isThere = progress == null ? isThere ?? ASMR.Model.IsThere(level) : null;
        var bar = normal.Find("Download/ProgressSlider")!;
        normal.Find("PlayButton")!.ActiveSelf = isThere == true;
        normal.Find("Download/DownloadButton")!.ActiveSelf = isThere == false;
        bar.ActiveSelf = progress != null;
        bar.Get<Slider>()!.Value = progress ?? 0;
        bar.Find("ProgressText")!.Get<Label>()!.Text = Percent(progress ?? 0);
    }

    void Download(TableMoLevel level) => ASMR.Model.Instance.DownloadFiles(level, hasArrived =>
    {
        isThere = null;
        if (!hasArrived)
            CommonUtils.OpenCommonConfirmWindow(new() { DescString = "UI_explain_fail", HasCloseButton = false });
    });

    static void Bind(SceneObject button, Action action)
    {
        var clicks = button.Get<Button>()!;
        clicks.RemoveListeners();
        clicks.Clicked += () =>
        {
            AudioManager.Instance.PlaySound(UISoundConst.Click);
            action();
        };
    }

    static string Percent(float part) => $"{(int)(part * 100)}%";

    static string NumberOf(TableMoLevel level) => $"{LocalizationManager.Instance.GetLocalizedString("ui_asmr_level_num")}{level.id}";

    void ShowProgress(TableMoLevel level)
    {
        var isFinished = MakeoverModel.Instance.IsFinish(level);
        var count = level.CountOfMarks();
        var part = isFinished ? 1 : count == 0 ? 0 : (float)MakeoverModel.Instance.GetBodyStep(level) / count;
        normal.Find("LevelIcon")!.Get<Image>()!.Sprite = ResourcesManager.Instance.GetSpriteVariant("MakeOverAtlas", level.icon);
        normal.Find("Pass")!.ActiveSelf = isFinished;
        normal.Find("RewardGroup")!.ActiveSelf = !isFinished;
        normal.Find("Slider")!.Get<Slider>()!.Value = part;
        normal.Find("Slider/Text")!.Get<Label>()!.Text = Percent(part);
        Text("Normal/LevelText").SetText(() => NumberOf(level));
        Text("Normal/NameText").SetTerm($"ui_asmr_name_{level.id}");
    }

    static void ShowRewards(TableMoLevel level, SceneObject shelf)
    {
        for (var i = 0; i < MostRewards; i++)
        {
            var place = shelf.Find($"RewardGroup/Reward{i + 1}")!;
            place.ActiveSelf = i < level.rewardID.Length;
            if (!place.ActiveSelf)
                continue;
            place.Find("Icon")!.Get<Image>()!.Sprite = UserData.GetResourceIcon(level.rewardID[i], UserData.ResourceSubType.Big);
            place.GetBelow<Label>()!.Text = Utils.FormatCount(level.rewardCnt[i]);
        }
    }

    LocalizeText Text(string path) => Object.Find(path)!.Get<LocalizeText>()!;
}
