/// <summary>Shows what the makers of the game have to tell, with the picture that belongs to it.</summary>
public class UIPopupNewEventController : UIWindowController
{
    protected override void PrivateAwake()
    {
        BindEvent("Root/BgPopupBoandBig/ButtonClose", action: _ => AnimCloseWindow());
        BindEvent("Root/ButtonGroup/ButtonUpdate", action: _ =>
        {
            Global.OpenAppStore();
            AnimCloseWindow();
        })!.ActiveSelf = Global.StorePage != "";
        if (NewEventModel.Instance.wwwImage is { } picture)
            GetItem<Image>("Root/MiddleGroup/Mask/Icon").Sprite = OnlineImgManager.CreateSprite(picture);
        if (NewEventModel.Instance.GetCustomizeMsg() is { } text)
            GetItem<LocalizeText>("Root/MiddleGroup/TextGroup/Text1").SetText(text);
    }

    protected override void Destroyed() => NewEventModel.Instance.LastPopWindowTime = (long)APIManager.Instance.GetServerTime();
}
