using System.Diagnostics;
using Raylib_cs;
using Willowmend.Desktop.Drawing;

namespace Willowmend.Desktop;

/// <summary>
/// Runs a screen as fast as it goes and tells what a frame costs this thread, beside what the same picture costs when it is
/// sent and drawn piece by piece in every frame. Both take turns, so that a busy machine slows both alike.
/// </summary>
sealed class Bench(GameWindow window, Runtime runtime)
{
    /// <summary>A player has them behind him after some seconds. Until then much of the code is not yet compiled for good.</summary>
    const int WarmUpFrames = 180;

    const double Seconds = 5;

    readonly StagePainter plain = new(keepsPictures: false);
    readonly List<double> engine = [];
    readonly List<double> whole = [];
    readonly List<double> raw = [];
    readonly List<double> frames = [];
    readonly List<long> bytes = [];

    /// <summary>
    /// What one run found; the names are those of the printed line. Times are the thread's own but for <c>fps</c>, the start and
    /// the window's part of it.
    /// </summary>
    public sealed record Result(
        double fps, double engineMsP50, double cpuMsP50, double cpuMsP99, double rawMsP50, long bytesPerFrame, int drawCalls,
        double startMs, double windowMs, double wayMsMax, double wayGameMsMax, double openMs, double memoryMb, double endMemoryMb, double driverMb);

    /// <param name="player">How the player came here. The first frame, in which the game is made, does not count.</param>
    public Result Run(BenchPlayer player)
    {
        var memory = ProgramMemory.Taken;
        Repeat((_, drawn) => drawn < WarmUpFrames, player);
        foreach (var list in (ReadOnlySpan<List<double>>)[engine, whole, raw, frames])
            list.Clear();
        bytes.Clear();
        Repeat(static (seconds, _) => seconds < Seconds, player);
        var (end, way) = (ProgramMemory.Taken, player.Frames.Skip(1).DefaultIfEmpty().ToList());
        return new(
            Math.Round(1000 / At(frames, 0.5), 1), At(engine, 0.5), At(whole, 0.5), At(whole, 0.99), At(raw, 0.5), At(bytes, 0.5), window.Painter.DrawCalls,
            Math.Round(player.StartMilliseconds), Math.Round(window.OpeningMilliseconds), Math.Round(way.Max(frame => frame.Whole), 1), Math.Round(way.Max(frame => frame.Game), 1),
            Math.Round(player.OpenMilliseconds, 1), Megabytes(memory), Megabytes(end), Megabytes(window.LibraryBytes + MemoryOfTextures()));
    }

    static double Megabytes(long bytes) => Math.Round(bytes / 1048576.0);

    /// <summary>
    /// How much of the program's memory the textures take that are on the card now: as much as plain ones of the same size,
    /// which is nothing where the card has memory of its own.
    /// </summary>
    unsafe long MemoryOfTextures()
    {
        const int Side = 1024;
        var pixels = new byte[Side * Side * 4];
        pixels.AsSpan().Fill(1);
        using var turn = CardTurn.Take();
        var before = ProgramMemory.Taken;
        fixed (byte* start = pixels)
            for (var left = CardTexture.Pixels; left > 0; left -= Side * Side)
                Rlgl.LoadTexture(start, Side, Side, PixelFormat.UncompressedR8G8B8A8, 1);
        Finish();
        return ProgramMemory.Taken - before;
    }

    static T At<T>(List<T> all, double part)
    {
        all.Sort();
        return all[(int)((all.Count - 1) * part)];
    }

    /// <param name="goesOn">Is asked with the seconds and the frames so far.</param>
    void Repeat(Func<double, int, bool> goesOn, BenchPlayer player)
    {
        var start = Stopwatch.GetTimestamp();
        for (var drawn = 0; Stopwatch.GetElapsedTime(start).TotalSeconds is var seconds && goesOn(seconds, drawn); drawn++)
        {
            player.Scroll(seconds);
            DrawFrame();
            DrawRaw();
        }
    }

    void DrawFrame()
    {
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        var (start, began) = (Stopwatch.GetTimestamp(), SystemClocks.ThreadMilliseconds);
        runtime.Frame();
        var written = SystemClocks.ThreadMilliseconds;
        window.Draw(runtime.Stage);
        var drawn = SystemClocks.ThreadMilliseconds;
        bytes.Add(GC.GetAllocatedBytesForCurrentThread() - allocated);
        Finish();
        engine.Add(Math.Round(written - began, 3));
        whole.Add(Math.Round(drawn - began, 3));
        frames.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
    }

    void DrawRaw()
    {
        var began = SystemClocks.ThreadMilliseconds;
        window.Draw(runtime.Stage, plain);
        raw.Add(Math.Round(SystemClocks.ThreadMilliseconds - began, 3));
        Finish();
    }

    /// <summary>Waits until the card has nothing left to do, so that no frame pays for the one before.</summary>
    unsafe void Finish()
    {
        window.Present(frameRate: 0);
        using var turn = CardTurn.Take();
        Raylib.MemFree(Rlgl.ReadScreenPixels(1, 1));
    }
}
