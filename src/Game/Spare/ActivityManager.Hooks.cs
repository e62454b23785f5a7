/// <summary>This part tells all events what may matter to them, and lets one leave.</summary>
public partial class ActivityManager
{
    public bool IsRegistered(IActivity? model) => model != null && models.ContainsKey(model.Guid);

    public void Unregister(IActivity model)
    {
        if (!models.Remove(model.Guid))
            Log.Error($"unregister {model.Guid} from config hub cannot be found.");
    }

    /// <summary>A row of the shop was paid for.</summary>
    public void OnPurchased(int shopId)
    {
        foreach (var (kind, model) in models)
            Guard(kind, () => model.OnPurchased(shopId));
    }
}
