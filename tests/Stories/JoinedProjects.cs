using System.Runtime.CompilerServices;

namespace Willowmend.Stories;

/// <summary>The stories play the whole game, also what stands in projects above it.</summary>
static class JoinedProjects
{
    [ModuleInitializer]
    internal static void Join()
    {
        Features.Join<MakeoverFeature>(MakeoverComponents.Register);
        Features.Join<TripleMatchFeature>(TripleMatchComponents.Register);
    }
}
