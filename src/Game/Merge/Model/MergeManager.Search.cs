/// <summary>Finds room on the board.</summary>
public partial class MergeManager
{
    /// <summary>The empty cell nearest to a cell, searched ring by ring; -1 on a full board.</summary>
    public int FindEmptyGrid(int index)
    {
        if (IsEmpty(index))
            return index;
        var (width, height) = (GetBoardWidth(), GetBoardHeight());
        var row = index / width;
        var column = index - row * width;
        var rings = Math.Max(Math.Max(width - column, column), Math.Max(height - row, row));
        for (var ring = 1; ring <= rings; ring++)
            foreach (var (r, c) in Ring(row, column, ring))
                if (r >= 0
                    && r < height
                    && c >= 0
                    && c < width
                    && IsEmpty(r * width + c))
                    return r * width + c;
        return -1;
    }

    /// <summary>An empty cell among the nine around a producer, the cells to the right first; -1 when all are taken.</summary>
    public int GetSudokuEmptIndex(int m_index)
    {
        var (width, height) = (GetBoardWidth(), GetBoardHeight());
        var (row, column) = (m_index / width, m_index % width);
        for (var c = Math.Min(column + 1, width - 1); c >= Math.Max(column - 1, 0); c--)
            for (var r = Math.Max(row - 1, 0); r <= Math.Min(row + 1, height - 1); r++)
                if (IsEmpty(r * width + c))
                    return r * width + c;
        return -1;
    }

    /// <summary>The cells at this distance: from the one above on to the right, and around.</summary>
    static IEnumerable<(int Row, int Column)> Ring(int row, int column, int ring)
    {
        for (var c = column; c <= column + ring; c++)
            yield return (row + ring, c);
        for (var r = row + ring - 1; r >= row - ring; r--)
            yield return (r, column + ring);
        for (var c = column + ring - 1; c >= column - ring; c--)
            yield return (row - ring, c);
        for (var r = row - ring; r <= row + ring; r++)
            yield return (r, column - ring);
        for (var c = column - ring; c <= column; c++)
            yield return (row + ring, c);
    }

    bool IsEmpty(int index) => GetBoardItem(index)?.Id == -1;
}
