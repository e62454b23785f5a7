using Google.Protobuf;

namespace Willowmend.GameServer;

/// <summary>
/// Takes the analytics events, and keeps them in one readable file a day when the operator wants them. A client that did not
/// hear the answer sends its last events again, also after a restart; they are kept once.
/// </summary>
sealed class Events(string? folder, TimeProvider clock)
{
    const long MostBytesADay = 100 << 20;
    const int MostRemembered = 20_000;

    const string CommonMember = ",\"common\":";

    readonly Lock gate = new();
    readonly HashSet<(string Device, ulong Created, ulong Sequence)> known = [];
    bool isReadBack;

    public SSendEvents Take(Caller caller, CSendEvents request)
    {
        if (folder is not null)
            Write(folder, request);
        return new SSendEvents();
    }

    void Write(string folder, CSendEvents request)
    {
        var file = new FileInfo(Path.Combine(folder, $"{clock.GetUtcNow():yyyy-MM-dd}.jsonl"));
        lock (gate)
        {
            if (file.Exists && file.Length > MostBytesADay)
                return;
            Directory.CreateDirectory(folder);
            ReadBack(folder);
            try
            {
                OwnersFile.Make(file.FullName);
                File.AppendAllLines(file.FullName, request.BiEvents.Where(IsNew).Select(Line));
            }
            catch
            {
                // The client sends them again, and only the file tells which of them are there.
                isReadBack = false;
                throw;
            }
        }
    }

    bool IsNew(BiEvent sent) => sent.Common is not { } common || known.Add((common.DeviceId, common.CreatedAt, common.Sequence));

    /// <summary>Learns from the newest file what was kept before this start. Later it only makes sure that the memory does not grow for ever.</summary>
    void ReadBack(string folder)
    {
        if (isReadBack && known.Count < MostRemembered)
            return;
        isReadBack = true;
        known.Clear();
        if (Directory.EnumerateFiles(folder, "*.jsonl").Max() is not { } newest)
            return;
        // A full disk or a sudden end has cut the last line short.
        if (!EndsWithLine(newest))
            File.AppendAllText(newest, "\n");
        foreach (var line in File.ReadLines(newest).TakeLast(MostRemembered / 2))
            if (line.EndsWith('}') && line.LastIndexOf(CommonMember, StringComparison.Ordinal) is > 0 and var start)
                try { IsNew(new() { Common = JsonParser.Default.Parse<BiEvent.Types.Common>(line[(start + CommonMember.Length)..^1]) }); }
                catch (Exception error) when (error is InvalidJsonException or InvalidProtocolBufferException)
                {
                    // It is the line that was cut.
                }
    }

    static bool EndsWithLine(string path)
    {
        using var file = File.OpenRead(path);
        return file.Length == 0 || file.Seek(-1, SeekOrigin.End) >= 0 && file.ReadByte() == '\n';
    }

    static string Line(BiEvent sent)
    {
        var json = JsonFormatter.Default;
        return Payload(sent) is { } payload
            ? $$"""{"{{payload.Descriptor.Name}}":{{json.Format(payload)}}{{CommonMember}}{{json.Format(sent.Common ?? new BiEvent.Types.Common())}}}"""
            : json.Format(sent);
    }

    static IMessage? Payload(BiEvent sent)
    {
        try
        {
            return sent.PayloadType switch
            {
                nameof(BiEventCommon) => BiEventCommon.Parser.ParseFrom(sent.Payload),
                nameof(BiEventTamberlin) => BiEventTamberlin.Parser.ParseFrom(sent.Payload),
                _ => null,
            };
        }
        catch (InvalidProtocolBufferException)
        {
            return null;
        }
    }
}
