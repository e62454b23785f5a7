/// <summary>This part keeps who else sells in the shop. The shop knows none of them.</summary>
public partial class StoreModel
{
    readonly Dictionary<string, Func<string, IEnumerable<Action<SceneObject>>>> offers = [];

    /// <summary>
    /// Gives an offer its place in the shop; it says so when it loads. Its template is one of those that <see cref="ObjectPoolName"/>
    /// names for the shop, and decides where it stands.
    /// </summary>
    /// <param name="cells">Called whenever the shop opens, with where the player came from: what fills each cell that is wanted now.</param>
    public void ShowInStore(string template, Func<string, IEnumerable<Action<SceneObject>>> cells) => offers[template] = cells;

    /// <summary>The same for packs that look like all others.</summary>
    public void ShowInStore(string template, Func<IEnumerable<IStorePack>> packs) => ShowInStore(template, src =>
        packs().Where(pack => pack.CanShowInStore()).Select<IStorePack, Action<SceneObject>>(pack => cell => cell.GetOrAdd<UIStorePackItem>().Show(pack, src)));

    /// <summary>What fills the cells of an offer now; nothing while it does not run.</summary>
    public List<Action<SceneObject>> OffersOf(string template, string src) => [.. offers.GetValueOrDefault(template)?.Invoke(src) ?? []];
}
