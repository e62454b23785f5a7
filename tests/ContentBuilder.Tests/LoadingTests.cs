using System.Runtime.CompilerServices;

namespace Willowmend.ContentBuilder.Tests;

/// <summary>What the game's own content costs the player.</summary>
[Collection(nameof(Alone))]
public sealed class LoadingTests : RuntimeTest
{
    const string Window = "Prefabs/Samples/WellDone";
    const double Megabyte = 1 << 20;

    public LoadingTests() => BuiltContent.AddTo(Runtime.Assets);

    [Fact]
    public void A_window_with_its_atlases_is_there_within_two_frames_and_then_at_once()
    {
        Speed.Within(30, () =>
        {
            Runtime.Assets.Forget();
            Open();
        });
        Speed.Within(2, Open);
    }

    [Fact]
    public void Closing_everything_returns_the_memory()
    {
        Open();
        Close();
        var before = Measure();

        Open();
        Assert.True(Measure() > before + 2 * Megabyte);
        Close();

        Assert.InRange(Measure() - before, -Megabyte, Megabyte);
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    void Open() => Runtime.Assets.Load<Template>(Window)!.Make();

    void Close()
    {
        Runtime.Scene.Replace();
        Runtime.Assets.Release();
        Frames(2);
    }

    static long Measure() => GC.GetTotalMemory(forceFullCollection: true);
}
