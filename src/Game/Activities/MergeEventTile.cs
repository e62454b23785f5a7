/// <summary>An event on the table over the board: how long it stays, how far it is, and a tap that leads to it.</summary>
public abstract class MergeEventTile : Component
{
    protected abstract string LeftTime { get; }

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
    protected virtual void RefreshCountDown() => Part<Label>("TimeGroup/TimeText").Text = LeftTime;

    /// <summary>Somebody is glad of what has come in.</summary>
    protected void PlayHappy() => Part<Animator>("Person").Play("shake");

    protected SceneObject Part(string path) => Object.NeededPart(path, GetType().Name)!;
    protected T Part<T>(string path) where T : class => Part(path).NeededComponent<T>(GetType().Name)!;
}
