namespace Decoration;

/// <summary>
/// Places that are sold elsewhere: an event that pays in something of its own has windows for them, in place of the village's
/// panels. No bubble stands over such a place, and the way to the village does not call for it.
/// </summary>
public sealed class PlaceSales : Singleton<PlaceSales>
{
    readonly Dictionary<UserData.ResourceId, PlaceSale> sales = [];

    public IEnumerable<PlaceSale> All => sales.Values;

    /// <param name="cost">What the places cost.</param>
    public void Add(UserData.ResourceId cost, PlaceSale sale) => sales[cost] = sale;

    /// <summary>Who sells a place; null for the village itself.</summary>
    public PlaceSale? Of(DecoNode place) => sales.GetValueOrDefault((UserData.ResourceId)place.Config.costId);
}

/// <summary>The windows of a sale.</summary>
/// <param name="Build">Opens with the place that was picked, and sells it.</param>
/// <param name="Preview">Stands beside looks that the player may only look at.</param>
/// <param name="Done">Opens when the place has got its look.</param>
public sealed record PlaceSale(string Build, string Preview, string Done);
