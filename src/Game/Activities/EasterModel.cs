/// <summary>The Easter event, which is announced for some hours before it begins.</summary>
public class EasterModel : ActivityEntityBase<EasterModel>
{
    /// <summary>Announced, but not begun.</summary>
    public bool IsPreheating() => false;
    public string GetActivityPreheatLeftTimeString() => GetActivityLeftTimeString();

    /// <summary>The player has been told of it.</summary>
    public bool IsShowStart() => IsOpened() && StorageManager.Instance.GetStorage<StorageHome>().Easter.GetOrAdd(StorageKey).IsShowStartView;
    public bool IsStart() => IsShowStart();

    /// <summary>Tells how the event ended.</summary>
    public void UpdateActivity() { }
}
