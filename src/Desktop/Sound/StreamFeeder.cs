namespace Willowmend.Desktop.Sound;

/// <summary>Keeps all streams filled from a thread of its own, so that music goes on while a frame takes long.</summary>
sealed class StreamFeeder : IDisposable
{
    static readonly TimeSpan pace = TimeSpan.FromMilliseconds(60);

    readonly Lock gate = new();
    readonly List<StreamVoice> voices = [];
    readonly ManualResetEventSlim ended = new();
    readonly Thread thread;

    public StreamFeeder()
    {
        thread = new(Run) { Name = "Music", IsBackground = true, Priority = ThreadPriority.AboveNormal };
        thread.Start();
    }

    public void Add(StreamVoice voice)
    {
        lock (gate)
            voices.Add(voice);
    }

    /// <summary>Does something with a voice that still sounds.</summary>
    public void With(StreamVoice voice, Action action)
    {
        lock (gate)
            if (voices.Contains(voice))
                action();
    }

    public void Remove(StreamVoice voice)
    {
        lock (gate)
            if (voices.Remove(voice))
                voice.Free();
    }

    public void Dispose()
    {
        ended.Set();
        thread.Join();
        while (voices.Count > 0)
            Remove(voices[0]);
    }

    void Run()
    {
        while (!ended.Wait(pace))
            lock (gate)
                voices.RemoveAll(voice =>
                {
                    if (voice.Feed())
                        return false;
                    voice.Free();
                    return true;
                });
    }
}
