namespace Willowmend.Desktop.Drawing;

/// <summary>
/// A picture's quads on the graphics card, sent there only when the picture has changed. While the card may still read
/// those of the frame before, new ones go to a second set of buffers.
/// </summary>
/// <param name="patience">How far to look for what can be drawn together; 0 for not at all.</param>
sealed class CardPicture(int patience = Batches.UsualPatience) : IDisposable
{
    const int Fewest = 256;

    readonly List<QuadBuffer>[] sets = [[], []];
    readonly Batches batches = new(patience);
    SolidPicture? solids;
    int current;
    int version = -1;

    /// <summary>The buffers that hold the picture now, each but the last one full.</summary>
    public IReadOnlyList<QuadBuffer> Buffers => sets[current];

    public ReadOnlySpan<DrawRun> Runs => batches.Runs;
    public ReadOnlySpan<MeshPlace> Places => batches.Places;

    /// <summary>What is solid in the picture, in its light.</summary>
    public SolidPicture Solids => solids ??= new();

    /// <summary>True when something in the picture is solid.</summary>
    public bool HasSolids
    {
        get
        {
            foreach (ref readonly var run in Runs)
                if (run.Mesh != null)
                    return true;
            return false;
        }
    }

    public static CardPicture Of(Picture picture)
    {
        if (picture.Card is not CardPicture card)
            picture.Card = card = new();
        return card.version == picture.Version ? card : card.Take(picture);
    }

    /// <summary>Takes over what a picture shows now.</summary>
    public CardPicture Take(Picture picture)
    {
        version = picture.Version;
        current = 1 - current;
        var left = batches.Build(picture.List);
        for (var i = 0; !left.IsEmpty; i++)
        {
            var quads = Math.Min(left.Length / 4, QuadBuffer.Most);
            Buffer(i, quads).Fill(left[..(quads * 4)]);
            left = left[(quads * 4)..];
        }
        return this;
    }

    public void Dispose()
    {
        foreach (var buffer in sets.SelectMany(set => set))
            buffer.Dispose();
        solids?.Dispose();
    }

    QuadBuffer Buffer(int index, int quads)
    {
        var set = sets[current];
        if (index < set.Count && set[index].Capacity >= quads)
            return set[index];
        var capacity = Fewest;
        while (capacity < quads)
            capacity *= 2;
        var buffer = new QuadBuffer(Math.Min(capacity, QuadBuffer.Most));
        if (index == set.Count)
            set.Add(buffer);
        else
        {
            set[index].Dispose();
            set[index] = buffer;
        }
        return buffer;
    }
}
