using Google.Protobuf;

namespace Willowmend.GameServer;

/// <summary>Takes the analytics events, and keeps them in one readable file a day when the operator wants them.</summary>
sealed class Events(string? folder, TimeProvider clock)
{
    const long MostBytesADay = 100 << 20;

    readonly Lock gate = new();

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
            File.AppendAllLines(file.FullName, request.BiEvents.Select(Line));
        }
    }

    static string Line(BiEvent sent)
    {
        var json = JsonFormatter.Default;
        return Payload(sent) is { } payload
            ? $$"""{"{{payload.Descriptor.Name}}":{{json.Format(payload)}},"common":{{json.Format(sent.Common ?? new BiEvent.Types.Common())}}}"""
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
