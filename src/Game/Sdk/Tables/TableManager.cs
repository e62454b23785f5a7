using ZorvanSDK.Asset;

namespace ZorvanSDK;

/// <summary>Reads a configuration table into a list of rows. The file is named after the row class, below the folder of its group.</summary>
public class TableManager : Manager<TableManager>
{
    string _tableLocation = "";

    class WrapperList<T>
    {
        public List<T> v = [];
    }

    /// <summary>Sets the folder of the tables that are read next.</summary>
    public void InitLocation(string path) => _tableLocation = path;

    /// <summary>All rows in the order of the table; none when the table is missing.</summary>
    public List<T> GetTable<T>() where T : TableBase => GetTable<T>(_tableLocation);

    public List<T> GetTable<T>(string tableLocation) where T : TableBase =>
        GetTextAsset(typeof(T), tableLocation) is { } text ? DeSerialize<T>(text.Text) : [];

    /// <summary>The first row with this id. Reads the table anew each time.</summary>
    public T? GetTableByID<T>(int index) where T : TableBase => GetTable<T>().Find(row => row.GetID() == index);

    /// <summary>The table's text: the tester's own from the data folder's "TestConfig", or the one among the assets.</summary>
    public TextFile? GetTextAsset(Type type, string tableLocation)
    {
        var name = type.FullName!.ToLowerInvariant().Replace("table", "");
        var folder = Path.Combine(Runtime.Current.DataFolder ?? "", "TestConfig");
        if (Runtime.Current.Device.IsDebugBuild && Runtime.Current.DataFolder != null && Directory.Exists(folder))
            return new TextFile(File.ReadAllBytes(Path.Combine(folder, name + ".json")));
        return ResourcesManager.Instance.LoadResource<TextFile>(tableLocation + "/" + name);
    }

    /// <summary>Reads a text that is a bare list of rows, or an object with the list under "v".</summary>
    public static List<T> DeSerialize<T>(string json) =>
        Json.Read<WrapperList<T>>(json.StartsWith('{') ? json : "{\"v\":" + json + "}").v;
}
