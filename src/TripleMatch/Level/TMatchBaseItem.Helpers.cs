namespace TMatch;

/// <summary>What the helpers do to a thing.</summary>
public sealed partial class TMatchBaseItem
{
    const float Twist = 250;

    /// <summary>How long a thing that is thrown back flies through the others.</summary>
    const int MillisecondsUntouched = 200;

    /// <summary>Which way things fly from each place of the bench: those on the left to the right, and the other way round.</summary>
    static readonly (float From, float To)[] throws = [(0, 1), (-0.5f, 1), (-1, 1), (-1, 1), (-1, 1), (-1, 0.5f), (-1, 0), (0, 0)];

    static readonly Color struck = new(128 / 255f, 128 / 255f, 128 / 255f);

    /// <summary>Whirls up from where it lies. What still flies from the bench goes its way, for nothing would hold it on the deck.</summary>
    public void Shuffle()
    {
        if (!solid.Enabled)
            return;
        body.Push(Vector3.Normalize(new(Chance.Range(-0.85f, 0.85f), Chance.Range(0f, 1f), Chance.Range(-0.85f, 0.85f))) * Chance.Range(1000, 1250));
        body.Twist(Vector3.Normalize(new(-Chance.Range(0, 2), 1, -Chance.Range(0, 2))) * Twist);
    }

    public void Explode(Vector3 position, float power, float radius) => body.Blast(position, power, radius);

    /// <summary>Flies from the bench back into the heap.</summary>
    /// <param name="collectorIndex">Which one it is of those that fly, from the left.</param>
    public async Task Retract(int collectorIndex)
    {
        StopMoves();
        OperState = OperStateType.Scene;
        body.Enabled = true;
        DOScale(GetRealScale(1), 0.2f);
        var (from, to) = throws[collectorIndex];
        body.Push(Vector3.Normalize(new(Chance.Range(from, to), 2, 0.25f)) * Chance.Range(500, 800));
        body.Twist(Vector3.Normalize(new(0, 1, 1)) * Twist);
        // It may have been taken again by now.
        if (await TMatchItemSystem.Instance.DelayCareDestory(MillisecondsUntouched))
            solid.Enabled = body.Enabled;
    }

    /// <summary>Turns grey and shrinks.</summary>
    public void Lightinged(Action finish)
    {
        look.Color = struck;
        SetSolid(false);
        DOScale(GetRealScale(0.75f), 0.2f, Ease.BackIn, finish);
    }
}
