using Willowmend.ContentBuilder.Files;

namespace Willowmend.ContentBuilder;

/// <summary>All steps of the content build.</summary>
public static class Steps
{
    public static readonly Step[] All =
    [
        new FileStep(),
    ];
}
