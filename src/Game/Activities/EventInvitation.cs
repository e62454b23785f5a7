/// <summary>Base of the windows that tell of an event. They go when it is over.</summary>
public abstract class EventInvitation<T> : EventWindow where T : ActivityEntityBase<T>, new()
{
    protected static T Model => Singleton<T>.Instance;

    protected override void Activated()
    {
        base.Activated();
        Repeat(nameof(Model), 1, 1, () =>
        {
            if (!Model.IsOpened())
                AnimCloseWindow();
        });
    }
}
