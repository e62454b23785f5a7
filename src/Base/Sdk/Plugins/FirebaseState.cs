namespace Prexel;

/// <summary>Whether the service for analytics, remote values and crashes has started.</summary>
public sealed class FirebaseState
{
    static readonly PerRuntime<FirebaseState> instance = new(() => new FirebaseState());

    public static FirebaseState Instance => instance.Value;

    public bool Initialized { get; set; }
}
