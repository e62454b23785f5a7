public enum RedPointType { Theme, Room }

public enum RedPointSubType { Theme_Bg, Theme_Face, Theme_Back, Theme_Anim }

/// <summary>Red dots that stay until they were looked at, also over a restart: one for each sub type, and one for single things.</summary>
public class RedPointManager : Singleton<RedPointManager>
{
    static StorageDictionary<int, StorageRedPoint> Points => Saved.Home.RedPoint;

    public void UpdateRedPoint(int type, int subType, bool isRed) => Points.GetOrAdd(type).RedPointData[subType] = isRed;

    /// <summary>Sets the dot of one thing; an id below 1 sets those of all things that have one.</summary>
    public void UpdateChildRedPoint(int type, RedPointSubType subType, bool isRed, int id)
    {
        var children = Points.GetOrAdd(type).RedPointChildData;
        if (id >= 1)
            children[Key(subType, id)] = isRed;
        else
            foreach (var key in children.Keys.ToList())
                children[key] = isRed;
    }

    /// <summary>True when any sub type has a dot. Those of single things do not count.</summary>
    public bool IsRedPoint(int type) => GetRedPointData(type)?.Values.Contains(true) == true;
    public bool IsRedPoint(int type, int subType) => GetRedPointData(type)?.GetValueOrDefault(subType) == true;
    public bool IsRedPoint(int type, RedPointSubType subType, int id) => GetRedPointChildData(type)?.GetValueOrDefault(Key(subType, id)) == true;

    public StorageDictionary<int, bool>? GetRedPointData(int type) => Points.GetValueOrDefault(type)?.RedPointData;
    public StorageDictionary<string, bool>? GetRedPointChildData(int type) => Points.GetValueOrDefault(type)?.RedPointChildData;

    static string Key(RedPointSubType subType, int id) => $"{subType}{id}";
}
