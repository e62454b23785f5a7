using System.Runtime;

namespace Willowmend.Desktop;

/// <summary>
/// Has the runtime note what it compiles while the game starts, and compile that ahead on another thread the next time. Not
/// all of it can be compiled before the program is delivered.
/// </summary>
static class StartupProfile
{
    public static void Begin(string dataFolder)
    {
        try
        {
            ProfileOptimization.SetProfileRoot(Directory.CreateDirectory(Path.Combine(dataFolder, "start")).FullName);
            ProfileOptimization.StartProfile("compiled");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Nothing can be noted there; the game starts as it did the first time.
        }
    }
}
