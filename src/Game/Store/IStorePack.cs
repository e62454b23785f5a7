/// <summary>An offer as the shop shows it: several things for one price, for a while.</summary>
public interface IStorePack
{
    /// <summary>The row of the shop that it sells.</summary>
    int ShopId { get; }
    IReadOnlyList<int> Ids { get; }
    IReadOnlyList<int> Counts { get; }

    /// <summary>When it is no more, its cell goes.</summary>
    bool CanShowInStore();

    /// <summary>How long it stays, ready to show.</summary>
    string GetActiveTime();

    /// <summary>How often it can still be bought; null for once.</summary>
    int? Left => null;

    /// <summary>Tells packs of one row apart in the reports.</summary>
    int PackId => 0;

    /// <summary>Reported when the shop lays it out.</summary>
    GameEventType? ShownEvent => null;

    /// <summary>Reported when somebody begins to buy it here.</summary>
    GameEventType? PurchaseEvent => null;

    /// <summary>Gives the cell what only this offer has.</summary>
    void Dress(SceneObject cell) { }
}
