namespace Willowmend.Desktop;

/// <summary>Something that lies over the game and sees mouse and keys before it does.</summary>
interface IOverlay : IDisposable
{
    /// <summary>The mouse is over it, or the keys write into it: the game then gets none of that.</summary>
    bool TakesMouse { get; }
    bool TakesKeys { get; }

    /// <summary>Draws over the finished frame, into the whole window.</summary>
    void Draw();
}
