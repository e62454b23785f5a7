using System.Text;

namespace ZorvanSDK;

/// <summary>Reads a configuration table into a list of rows. The file is named after the row class, below the folder of its group.</summary>
public class TableManager : Manager<TableManager>
{
    string _tableLocation = "";

    /// <summary>Gets ready in the background, while the game starts, for all tables that it will read.</summary>
    public static Task Prepare() => Task.Run(() => RowClass.Prepare(typeof(TableBase).Assembly.GetTypes().Where(type => type.IsDefined(typeof(TableAttribute), inherit: false))));

    /// <summary>Sets the folder of the tables that are read next.</summary>
    public void InitLocation(string path) => _tableLocation = path;

    /// <summary>All rows in the order of the table; none when the table is missing.</summary>
    public List<T> GetTable<T>() where T : TableBase => GetTable<T>(_tableLocation);

    public List<T> GetTable<T>(string tableLocation) where T : TableBase => Rows<T>(GetTextAsset(typeof(T), tableLocation));

    /// <summary>All rows of a table that is not named after their class, by its name in the current folder.</summary>
    public List<T> GetNamedTable<T>(string name) where T : TableBase =>
        Rows<T>(ResourcesManager.Instance.LoadResource<TextFile>(_tableLocation + "/" + name));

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
    public static List<T> DeSerialize<T>(string json) => Rows<T>(Encoding.UTF8.GetBytes(json));

    static List<T> Rows<T>(TextFile? file) => file == null ? [] : Rows<T>(file.Bytes);

    static List<T> Rows<T>(byte[] json) =>
        json is [(byte)'{', ..] ? new TableDocument(json).Rows<T>("v", anyCase: false) ?? [] : RowClass.Read<T>(json, anyCase: false);
}
