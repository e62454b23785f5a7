/// <summary>Answers what happens to the program as a whole: the back key, a lack of memory, newer settings.</summary>
public class GameMain : Component
{
    protected override void Created()
    {
        Device.Instance.AddBackButtonCallback(OnBackKey);
        EventDispatcher.Instance.AddEventListener(EventEnum.OnConfigHubUpdated, OnConfigHubUpdated);
    }

    protected override void MemoryLow() => ResourcesManager.Instance.UnLoadAllCache();

    /// <summary>
    /// The back key belongs to the place where the player is, then to the top window. Where nothing wants it, it leads from the
    /// board home, from a place back to the village, and from there out of the game. While nothing can be touched it only ends films.
    /// </summary>
    static void OnBackKey()
    {
        if (CGVideoManager.Instance.Skip()
            || StoryMovieSubSystem.Instance.Skip()
            || !UIRoot.Instance.EnableEventSystem
            || SceneFsm.mInstance.OnBack()
            || UIManager.Instance.Back())
            return;
        switch (SceneFsm.mInstance.GetCurrSceneType())
        {
            case StatusType.Game when GuideSubSystem.Instance.CanBackHome():
                SceneFsm.mInstance.BackHome();
                break;
            // Before the first place there are no words yet to ask with.
            case StatusType.Game or StatusType.Transition or StatusType.Non:
            case StatusType.Home or StatusType.BackHome when MainDecorationController.mainController?.OnBack() == true:
                break;
            default:
                BackHomeControl.BackButtonQuickApp();
                break;
        }
    }

    static void OnConfigHubUpdated(BaseEvent e) => UserGroupManager.Instance.OnConfigHubUpdated();
}
