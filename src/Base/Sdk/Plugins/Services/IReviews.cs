namespace Prexel;

/// <summary>A store in which players can rate the game without leaving it.</summary>
public interface IReviews
{
    /// <summary>Prepares one review, which runs when it is called; null if the store has none for this player.</summary>
    Task<Func<Task>?> Prepare();
}

/// <summary>A computer has no such store.</summary>
sealed class NoReviews : IReviews
{
    public Task<Func<Task>?> Prepare() => Task.FromResult<Func<Task>?>(null);
}
