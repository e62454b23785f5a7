using System.Numerics;

namespace Willowmend.Desktop;

/// <summary>Something that can be shown by name: to look at in the window, or to be drawn into a picture file.</summary>
sealed record Screen(string Name, Action Build)
{
    /// <summary>Seconds until everything stands still.</summary>
    public double Settles { get; init; } = 1;

    /// <summary>Of the picture, in pixels. One of another shape than the layout's is for a camera that was told so.</summary>
    public Vector2 Size { get; init; } = Layout.Size;
}

/// <summary>A name could be that of a screen, but the content has none such.</summary>
sealed class UnknownScreenException(string message) : Exception(message);
