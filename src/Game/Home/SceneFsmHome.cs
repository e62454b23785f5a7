/// <summary>The first arrival in the village after a login.</summary>
public class SceneFsmHome : IFsmState
{
    /// <summary>Is there while the opening film plays.</summary>
    const string OpeningKey = "OpeningFilm";

    public StatusType Type => StatusType.Home;

    public void Enter(params object?[] objs)
    {
        AudioMusicLogic.Instance.PlayMusic(isRest: true);
        SceneFsm.mInstance.ClientLogin = true;
        StorageManager.Instance.BeginPlay();
        UIHomeMainController.ShowUI();
        EventDispatcher.Instance.DispatchEvent(EventEnum.EnterHome);
        SceneFsm.mInstance.TellHome(isFirst: true);
        Runtime.Current.Input.TakesManyTouches = true;
        Greet();
        StorySubSystem.Instance.TriggerStoryEndGuide();
    }

    public void Update(float deltaTime) => DecoManager.Instance.Update();

    public void Exit() => Runtime.Current.Input.TakesManyTouches = false;

    /// <summary>A new player meets the opening film, his first lesson and nothing else, and again if he left during the film. From then on he is no new one.</summary>
    static void Greet()
    {
        var home = Saved.Home;
        if (home.HasBeenHome && (GuideSubSystem.Instance.isFinished(GuideSubSystem.FirstVisit) || !Runtime.Current.Preferences.Has(OpeningKey)))
        {
            // Somebody else may have left during the film.
            Runtime.Current.Preferences.Delete(OpeningKey);
            BackHomeControl.EnterHomeLogic();
            return;
        }
        home.HasBeenHome = true;
        DaysManager.Instance.CanShowRetrieveReward();
        CoroutineManager.Instance.StartCoroutine(TellHowItBegan());
    }

    /// <summary>The opening film, for whoever has not learned anything yet, and then the first lesson. Who had a village before hears first why it is gone.</summary>
    static IEnumerator TellHowItBegan()
    {
        if (!GuideSubSystem.Instance.isFinished(GuideSubSystem.FirstVisit))
        {
            Runtime.Current.Preferences.Set(OpeningKey, 1);
            if (Runtime.Current.Preferences.Has(StorageManager.UntoldLossKey))
            {
                yield return Wait.ForCall(static read => CommonUtils.OpenCommonConfirmWindow(new()
                {
                    DescString = "UI_save_damaged_text",
                    HasCloseButton = false,
                    IsLockSystemBack = true,
                    OKCallback = read,
                }));
                Runtime.Current.Preferences.Delete(StorageManager.UntoldLossKey);
            }
            yield return Wait.ForCall(seen => CGVideoManager.Instance.TryStartCG(null, AudioManager.Instance.ResumeAllMusic + seen));
            Runtime.Current.Preferences.Delete(OpeningKey);
        }
        yield return BackHomeControl.GuideLogic(isEnterHome: true);
        BackHomeControl.EndArrival();
    }
}
