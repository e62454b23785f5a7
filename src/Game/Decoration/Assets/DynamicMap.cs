namespace Decoration.DynamicMap;

/// <summary>A place that lies in a piece of the map.</summary>
public readonly record struct Block(int _areaId, int _nodeId);

/// <summary>A rectangular piece of the map.</summary>
public class Chunk
{
    public int index, row, col;
    public float minX, minY, sizeW, sizeH;
    public List<Block> _blocks = [];

    /// <summary>Its lower and left edges belong to it, the others to its neighbours.</summary>
    public bool Contains(Vector2 point) => point.X >= minX
        && point.X < minX + sizeW
        && point.Y >= minY
        && point.Y < minY + sizeH;
}

/// <summary>The map cut into rows and columns.</summary>
public class DynamicMap
{
    public int _gridRow, _gridCol;
    public List<Chunk> _chunks = [];
}

/// <summary>Says which places lie in which piece of the map.</summary>
public class DynamicMapConfigManager : Singleton<DynamicMapConfigManager>
{
    const string Path = "configs/Decoration/DynamicMap_1";

    DynamicMap map = new();

    public IReadOnlyList<Chunk> Chunks => map._chunks;

    /// <summary>Reads the map anew. Without it there is no village to be seen.</summary>
    public void InitConfig() => map = Utils.LoadResource<TextFile>(Path) is { } text ? Json.Read<DynamicMap>(text.Text)
        : throw new InvalidDataException($"The map \"{Path}\" is missing.");

    public Chunk? GetChunk(int index) => index >= 0 && index < map._chunks.Count ? map._chunks[index] : null;

    /// <summary>A piece and those around it, itself first.</summary>
    public IEnumerable<Chunk> GetRing(Chunk centre) => map._chunks
        .Where(chunk => Math.Abs(chunk.row - centre.row) <= 1 && Math.Abs(chunk.col - centre.col) <= 1)
        .OrderBy(chunk => Math.Abs(chunk.row - centre.row) + Math.Abs(chunk.col - centre.col));
}
