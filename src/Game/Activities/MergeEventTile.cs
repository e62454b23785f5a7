/// <summary>An event on the table over the board: how far it is, how long it stays, and a tap that leads to it.</summary>
public abstract class MergeEventTile : Component
{
    /// <summary>After so long, the time may cover again what has just been counted.</summary>
    const double CountSeconds = 3;

    double countedAt = double.NegativeInfinity;

    protected abstract string LeftTime { get; }

    /// <summary>Something below the time wants to be seen, too.</summary>
    protected virtual bool TellsHowFar => true;

    /// <summary>Shows the event as it is now.</summary>
    public abstract void InitUI();

    protected abstract void Open();

    protected override void Created()
    {
        LocalizeText.AddBelow(Object);
        Object.Get<Button>()!.Clicked += () =>
        {
            AudioManager.Instance.PlaySound(UISoundConst.Click);
            Open();
        };
        Repeat(nameof(RefreshCountDown), 0, 1, RefreshCountDown);
    }

    protected override void Activated() => InitUI();

    /// <summary>Shows what changes by itself. Runs once a second.</summary>
    protected virtual void RefreshCountDown()
    {
        Part<Label>("TimeGroup/TimeText").Text = LeftTime;
        Part("TimeGroup").ActiveSelf = !TellsHowFar || Turns.IsForClock && Time.Seconds - countedAt > CountSeconds;
    }

    /// <summary>Somebody is glad of what has come in, and counts it in sight of the player.</summary>
    protected void PlayHappy()
    {
        countedAt = Time.Seconds;
        Part("TimeGroup").ActiveSelf = false;
        Part<Animator>("Person").Play("shake");
    }

    protected SceneObject Part(string path) => Object.NeededPart(path, GetType().Name)!;
    protected T Part<T>(string path) where T : class => Part(path).NeededComponent<T>(GetType().Name)!;
}
