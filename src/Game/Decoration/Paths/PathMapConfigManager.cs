namespace Decoration;

/// <summary>A point of a way, or the angles of something.</summary>
public class RT_Point
{
    public float _x, _y, _z;

    /// <summary>How the walker is turned there.</summary>
    public float _angle;

    public Vector3 Vector => new(_x, _y, _z);
}

/// <summary>A stretch of a way: a pause, and then a point for every sixtieth of a second.</summary>
public class RT_PathSegment
{
    public float _waitTime;
    public float _moveSpeed;
    public string _playAnimName = "";
    public string _defaultAnimName = "";
    public bool _autoRotation;
    public RT_Point _rotateAngle = new();
    public List<RT_Point> _points = [];
}

/// <summary>A round that never ends.</summary>
public class RT_PathInfo
{
    public string _pathId = "";
    public List<RT_PathSegment> _segmentLists = [];
}

public class RT_PathMap
{
    public List<RT_PathInfo> _pathInfos = [];
}

/// <summary>The ways that walkers of the village follow.</summary>
public class PathMapConfigManager : Singleton<PathMapConfigManager>
{
    const string Path = "configs/Decoration/PathMap";

    Task<RT_PathMap> reading = Task.FromResult<RT_PathMap>(new());

    /// <summary>Begins to read them anew on another thread, for they are many. Without the file nobody walks.</summary>
    public void InitConfig()
    {
        var assets = Runtime.Current.Assets;
        reading = Task.Run(() => assets.Has<TextFile>(Path) && assets.Load<TextFile>(Path) is { } text ? Json.Read<RT_PathMap>(text.Text) : new());
    }

    /// <summary>Waits until they are read. Damage shows here.</summary>
    public RT_PathMap Wait() => reading.GetAwaiter().GetResult();

    public RT_PathInfo? GetPathInfo(string pathId) => Wait()._pathInfos.Find(path => path._pathId == pathId);
}
