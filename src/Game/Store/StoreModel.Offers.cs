/// <summary>This part keeps who else sells in the shop. The shop knows none of them.</summary>
public partial class StoreModel
{
    /// <summary>What somebody else sells, and its place in a section.</summary>
    sealed record Guest(ShowArea Area, int Place, Func<string, IEnumerable<Action<SceneObject>>> Cells);

    readonly Dictionary<string, Guest> offers = [];

    /// <summary>Gives an offer its place in the shop; it says so when it loads.</summary>
    /// <param name="template">What its cells are made from.</param>
    /// <param name="area">The section that it belongs to. Without one each cell has a shelf of its own in the middle of the shop.</param>
    /// <param name="place">The lowest come first.</param>
    /// <param name="cells">Called whenever the shop opens, with where the player came from: what fills each cell that is wanted now.</param>
    public void ShowInStore(string template, ShowArea area, int place, Func<string, IEnumerable<Action<SceneObject>>> cells) =>
        offers[template] = new(area, place, cells);

    /// <summary>The same for packs that look like all others.</summary>
    public void ShowInStore(string template, ShowArea area, int place, Func<IEnumerable<IStorePack>> packs) => ShowInStore(template, area, place, src =>
        packs().Where(pack => pack.CanShowInStore()).Select<IStorePack, Action<SceneObject>>(pack => cell => cell.GetOrAdd<UIStorePackItem>().Show(pack, src)));

    /// <summary>The cells of the offers that run now, and what fills each.</summary>
    public List<(string Template, Action<SceneObject> Fill)> OffersIn(ShowArea area, string src) =>
    [
        .. from offer in offers
           where offer.Value.Area == area
           orderby offer.Value.Place
           from fill in offer.Value.Cells(src)
           select (offer.Key, fill),
    ];
}
