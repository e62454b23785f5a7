using System.Globalization;
using Quelmar.Config.Makeover;

namespace Willowmend.Desktop;

/// <summary>A step of the tidying game while the player is at it, by its number in the table: "tidying-104".</summary>
static class TidyingScreen
{
    const string Prefix = "tidying-";

    /// <summary>So much of the step is done.</summary>
    const float Part = 0.5f;

    /// <summary>Null for a name that is none of these.</summary>
    public static Screen? Find(string name) =>
        name.StartsWith(Prefix, StringComparison.Ordinal) && int.TryParse(name[Prefix.Length..], CultureInfo.InvariantCulture, out var step) ? new(name, () => Show(step)) { Settles = 0.1 } : null;

    static void Show(int step)
    {
        Screens.ShowHome();
        var tables = MakeoverConfigManager.Instance;
        var group = tables.groupList.FirstOrDefault(group => group.stepIds.Contains(step)) ?? throw new UnknownScreenException($"No group of steps of the tidying game has the step {step}.");
        var (hand, level) = (new LevelHand(Runtime.Current), LevelHand.Enter(Runtime.Current, tables.levelList.First(level => level.groupIds.Contains(group.id)).id));
        foreach (var before in level.Steps.TakeWhile(one => one.Config.id != step).ToList())
            hand.Do(before);
        hand.Begin(level.Steps.First(one => one.Config.id == step), Part);
    }
}
