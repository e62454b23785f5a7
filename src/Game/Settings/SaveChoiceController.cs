/// <summary>A window for a player who went on in two places. It opens with the server's save.</summary>
public abstract class SaveChoiceController : UIWindowController
{
    protected const string Device = "Root/Progress2", Server = "Root/Progress1";

    /// <summary>More facts make two rows, as even as can be.</summary>
    const int MostInRow = 3;

    /// <summary>Tells what is in a save, and not in the other one, and lets the player take it, if it can be read.</summary>
    protected void ShowSave(string card, string json, string other, Action take)
    {
        var (save, part) = (new ChooseProgressData(json), GetItem(card)!);
        var time = card == Device ? StorageManager.Instance.PlayedAt : save.Time;
        GetItem<LocalizeText>("Level", part).SetTerm(card == Device ? "UI_choose_progress_on_device" : "UI_choose_progress_on_server", save.Level);
        var facts = save.Unlike(new(other)).ToList();
        GetItem<GridLayout>("Facts", part).Columns = facts.Count > MostInRow ? (facts.Count + 1) / 2 : MostInRow;
        GetItem("Facts", part)!.ShowRows(facts, (row, fact) =>
        {
            GetItem<Image>("Icon", row).Sprite = fact.Icon;
            GetItem<LocalizeText>("Count", row).SetText(() => Utils.FormatNumber(fact.Count));
        });
        GetItem<LocalizeText>("Time", part).SetText(Utils.FormatMoment(time));
        BindClick("Button", _ => take(), part);
        GetItem<Button>("Button", part).Interactable = save.IsWhole;
    }
}
