/// <summary>Photos on a wall; the player takes one of them for his own.</summary>
public class UIPopupSetHeadController : SettingsPageController
{
    int chosen = PlayerPicture.Id;

    protected override void PrivateAwake()
    {
        ShowPictures();
        BindEvent("Root/OKButton", action: _ =>
        {
            PlayerPicture.Id = chosen;
            AnimCloseWindow();
        });
    }

    void ShowPictures() => GetItem("Root/Pictures")!.ShowRows(GlobalConfigManager.Instance.tableAvatars, (cell, row) =>
    {
        GetItem<Image>("Head", cell).Sprite = PlayerPicture.SpriteOf(row);
        GetItem("Choice", cell)!.ActiveSelf = row.id == chosen;
        BindClick("", par: cell, action: _ =>
        {
            chosen = row.id;
            ShowPictures();
        });
    });
}
