using Willowmend.Stories;
using Xunit.Abstractions;

[assembly: TestCollectionOrderer("Willowmend.Stories." + nameof(LongestFirst), "Willowmend.Stories")]

namespace Willowmend.Stories;

/// <summary>
/// Classes run side by side, but the stories of each follow one another. Those that take longest begin first, else the last
/// minutes would belong to them alone.
/// </summary>
public sealed class LongestFirst : ITestCollectionOrderer
{
    static readonly string[] longest =
    [
        nameof(HouseholdStories), nameof(MonthStories), nameof(FerryWinStories), nameof(GuideStories), nameof(DeviceStories), nameof(LandingStories),
        nameof(TesterStories), nameof(RestoringStories), nameof(CalendarStories), nameof(FilmStories),
    ];

    public IEnumerable<ITestCollection> OrderTestCollections(IEnumerable<ITestCollection> collections) => collections.OrderBy(static collection =>
        Array.FindIndex(longest, name => collection.DisplayName.EndsWith("." + name, StringComparison.Ordinal)) is >= 0 and var place ? place : longest.Length);
}
