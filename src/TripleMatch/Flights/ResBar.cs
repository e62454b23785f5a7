namespace TMatch;

/// <summary>Shows how much the player has of something. What the player gets flies to the newest one of its kind.</summary>
public abstract class ResBar : Component
{
    protected const float NUMBER_INCREASE_DURATION = 1;

    static readonly PerRuntime<List<ResBar>> all = new(() => []);

    /// <summary>What it hears while it is to be seen.</summary>
    protected readonly EventListeners events = new(EventDispatcher.Instance);
    Label countText = null!;
    Tween? counting;

    /// <summary>The number that stands there.</summary>
    int _currentNumber;

    protected abstract int CurrentCount { get; }

    /// <summary>Whether a change of this resource matters here.</summary>
    protected abstract bool TypeTest(ResourceId resId);

    /// <summary>Whether this is where things of a type arrive.</summary>
    protected abstract bool IsGoalOf(ItemType type);

    protected virtual void OnAddButtonClick() { }

    /// <summary>Takes the way to more of it away.</summary>
    public void HideAdd()
    {
        if (Object.Get<Button>() is { } button)
            button.Enabled = false;
        if (Object.Find("BuyImage") is { } plus)
            plus.ActiveSelf = false;
    }

    /// <summary>Shows what the player has, but for what is still on its way.</summary>
    public void UpdateNumber(bool playAnimation, int ignoreNumber = 0)
    {
        counting?.Kill();
        var target = CurrentCount - ignoreNumber;
        if (playAnimation)
            counting = Tweens.Count(_currentNumber, target, NUMBER_INCREASE_DURATION, Show).Of(this);
        else
            Show(target);
    }

    protected static SceneObject? TopViewOf<T>() where T : ResBar => all.Value.OfType<T>().LastOrDefault()?.Object.Find("Icon");

    protected override void Created()
    {
        all.Value.Add(this);
        countText = Object.Find("CountText")!.Get<Label>()!;
        if (Object.Get<Button>() is { } button)
            button.Clicked += OnAddButtonClick;
    }

    protected override void Activated()
    {
        events.Add<ResChangeEvent>(change =>
        {
            if (TypeTest(change.CurrencyId))
                UpdateNumber(change.AnimateChange, change.IgnoreNumber);
        });
        events.Add<CurrencyFlyAniEnd>(arrived =>
        {
            if (IsGoalOf(arrived.itemType))
                Arrived();
        });
        UpdateNumber(false);
    }

    protected override void Deactivated() => events.Clear();

    protected override void Destroyed() => all.Value.Remove(this);

    protected virtual void Arrived() => Object.Get<Animator>()?.Play("shake");

    void Show(long number)
    {
        _currentNumber = (int)number;
        countText.Text = Utils.FormatNumber(number);
    }
}
