using System.Numerics;

namespace Willowmend.Engine;

/// <summary>
/// A component that is asked whether its object, or something below it up to the next canvas with an order of its own,
/// catches a touch at a point of the screen. Its answer counts even while the component is switched off.
/// </summary>
public interface ITouchFilter
{
    /// <summary>False lets the touch fall through to what lies below.</summary>
    bool Catches(Vector2 point);
}
