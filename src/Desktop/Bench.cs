using System.Diagnostics;
using System.Numerics;
using Raylib_cs;
using Willowmend.Desktop.Drawing;

namespace Willowmend.Desktop;

/// <summary>
/// Runs a screen as fast as it goes and tells what a frame costs, beside what the same quads cost when they are drawn by
/// plain calls to the graphics library. Both take turns, so that a busy machine slows both alike.
/// </summary>
sealed class Bench(GameWindow window, Runtime runtime)
{
    const double WarmUpSeconds = 1;
    const double Seconds = 5;

    readonly List<double> engine = [];
    readonly List<double> whole = [];
    readonly List<double> raw = [];
    readonly List<double> frames = [];
    readonly List<long> bytes = [];

    /// <summary>What one run found; the names are those of the printed line.</summary>
    public sealed record Result(
        double fps, double engineMsP50, double cpuMsP50, double cpuMsP99, double rawMsP50, long bytesPerFrame, int drawCalls, double startMs, double memoryMb);

    public Result Run()
    {
        var startMs = (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds;
        Raylib.SetTargetFPS(0);
        Repeat(WarmUpSeconds);
        foreach (var list in (ReadOnlySpan<List<double>>)[engine, whole, raw, frames])
            list.Clear();
        bytes.Clear();
        Repeat(Seconds);
        return new(
            Math.Round(1000 / At(frames, 0.5), 1), At(engine, 0.5), At(whole, 0.5), At(whole, 0.99), At(raw, 0.5), At(bytes, 0.5),
            window.Painter.DrawCalls, Math.Round(startMs), Math.Round(Environment.WorkingSet / 1048576.0));
    }

    static T At<T>(List<T> all, double part)
    {
        all.Sort();
        return all[(int)((all.Count - 1) * part)];
    }

    void Repeat(double seconds)
    {
        for (var start = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(start).TotalSeconds < seconds;)
        {
            DrawFrame();
            DrawRaw();
        }
    }

    void DrawFrame()
    {
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        var start = Stopwatch.GetTimestamp();
        runtime.Frame();
        var written = Stopwatch.GetTimestamp();
        window.Draw(runtime.Stage);
        var drawn = Stopwatch.GetTimestamp();
        bytes.Add(GC.GetAllocatedBytesForCurrentThread() - allocated);
        Finish();
        engine.Add(Milliseconds(start, written));
        whole.Add(Milliseconds(start, drawn));
        frames.Add(Milliseconds(start, Stopwatch.GetTimestamp()));
    }

    void DrawRaw()
    {
        var start = Stopwatch.GetTimestamp();
        Raylib.BeginDrawing();
        foreach (var picture in runtime.Stage.Pictures)
            DrawRaw(picture);
        Rlgl.DrawRenderBatchActive();
        raw.Add(Milliseconds(start, Stopwatch.GetTimestamp()));
        Finish();
    }

    static void DrawRaw(Picture picture)
    {
        Rlgl.DrawRenderBatchActive();
        Rlgl.SetMatrixProjection(Matrix4x4.Transpose(picture.Camera.ViewProjection));
        Rlgl.SetMatrixModelView(Matrix4x4.Identity);
        foreach (var run in picture.List.Runs)
        {
            Rlgl.SetTexture(run.Texture == null ? Rlgl.GetTextureIdDefault() : CardTexture.Of(run.Texture));
            Rlgl.Begin(DrawMode.Quads);
            if (run.Mesh != null)
                foreach (ref readonly var place in picture.List.Places.Slice(run.First, run.Count))
                    foreach (ref readonly var corner in run.Mesh.Corners)
                        DrawRaw(place.Color, new Vector2(place.Part.X, place.Part.Y) + corner.Uv * new Vector2(place.Part.Z, place.Part.W), place.At(corner.Position));
            else
                foreach (ref readonly var corner in picture.List.Vertices.Slice(run.First * 4, run.Count * 4))
                    DrawRaw(corner.Color, corner.Uv, corner.Position);
            Rlgl.End();
            Rlgl.SetTexture(0);
        }
    }

    static void DrawRaw(Vector4 color, Vector2 uv, Vector3 position)
    {
        Rlgl.Color4f(color.X, color.Y, color.Z, color.W);
        Rlgl.TexCoord2f(uv.X, uv.Y);
        Rlgl.Vertex3f(position.X, position.Y, position.Z);
    }

    /// <summary>Waits until the card has nothing left to do, so that no frame pays for the one before.</summary>
    static unsafe void Finish()
    {
        Raylib.EndDrawing();
        Raylib.MemFree(Rlgl.ReadScreenPixels(1, 1));
    }

    static double Milliseconds(long from, long to) => Math.Round(Stopwatch.GetElapsedTime(from, to).TotalMilliseconds, 3);
}
