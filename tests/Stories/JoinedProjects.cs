using System.Runtime.CompilerServices;

namespace Willowmend.Stories;

/// <summary>Stories and simulated players play the whole game, also what stands in projects above it.</summary>
static class JoinedProjects
{
    [ModuleInitializer]
    internal static void Join() => WholeGame.Join();
}
