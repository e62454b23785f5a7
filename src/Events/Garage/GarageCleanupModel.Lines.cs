/// <summary>The lines of a shelf, and what they bring.</summary>
public partial class GarageCleanupModel
{
    const int Side = 5;

    static readonly int[] leftD = [0, 6, 12, 18, 24], rightD = [4, 8, 12, 16, 20];
    static readonly int[] whole = [.. Enumerable.Range(0, Side * Side)];

    /// <summary>What a place brings now, as if its thing was there: its own reward, then its lines, then the shelf.</summary>
    public List<ResData> GetTurnInReward(int index)
    {
        var (place, shelf) = (PlacesOf(Shelf.Level).ElementAt(index), Shelf);
        var rewards = ResData.ListOf(place.UnlockReward, place.UnlockRewardCount);
        foreach (var line in FullLines(index))
            rewards.AddRange(line == leftD || line == rightD
                ? ResData.ListOf(shelf.DiagonalsReward, shelf.DiagonalsRewardCount)
                : ResData.ListOf(shelf.RowReward, shelf.RowRewardCount));
        if (IsFull(whole, index))
            rewards.AddRange(ResData.ListOf(shelf.FullReward, shelf.FullRewardCount));
        return rewards;
    }

    /// <summary>The lines that the thing of a place makes full; with the last thing it is the whole shelf.</summary>
    public List<int[]> GetLine(int index) => IsFull(whole, index) ? [whole] : [.. FullLines(index)];

    /// <summary>Its column, its row and the diagonals through it, as far as they are full.</summary>
    IEnumerable<int[]> FullLines(int index)
    {
        int[] column = [.. Enumerable.Range(0, Side).Select(row => index % Side + row * Side)];
        int[] row = [.. Enumerable.Range(index - index % Side, Side)];
        return new[] { column, row, leftD, rightD }.Where(line => line.Contains(index) && IsFull(line, index));
    }

    bool IsFull(int[] line, int index)
    {
        var places = GetBoard().Items;
        return line.All(one => one == index || IsAtHome(places[one]));
    }
}
