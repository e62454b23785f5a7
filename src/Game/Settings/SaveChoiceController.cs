/// <summary>A window for a player who went on in two places. It opens with the server's save.</summary>
public abstract class SaveChoiceController : UIWindowController
{
    protected const string Device = "Root/Progress2", Server = "Root/Progress1";

    /// <summary>Tells what is in a save, and not in the other one, and lets the player take it, if it can be read.</summary>
    protected void ShowSave(string card, string json, string other, Action take)
    {
        var (save, part) = (new ChooseProgressData(json), GetItem(card)!);
        var time = card == Device ? StorageManager.Instance.PlayedAt : save.Time;
        var place = card == Device ? "UI_choose_progress_on_device" : "UI_choose_progress_on_server";
        GetItem<LocalizeText>("Level", part).SetText(() => $"{TextOf("UI_choose_progress_level_text1")} {save.Level} {TextOf(place)}");
        GetItem("Facts", part)!.ShowRows([.. save.Unlike(new(other))], (row, fact) =>
        {
            GetItem<Image>("Icon", row).Sprite = fact.Icon;
            GetItem<LocalizeText>("Count", row).SetText(() => Utils.FormatNumber(fact.Count));
        });
        GetItem<LocalizeText>("Time", part).SetText(Utils.FormatMoment(time));
        BindClick("Button", _ => take(), part);
        GetItem<Button>("Button", part).Interactable = save.IsWhole;
    }

    static string TextOf(string key) => LocalizationManager.Instance.GetLocalizedString(key);
}
