/// <summary>What players often ask: a question, its answer, and the questions that may follow. Row 0 thanks whoever wrote, and names the first questions.</summary>
public sealed class ContactUsFaqConfig
{
    public int Id;
    public int[] AndroidQuestionList = [];

    /// <summary>Keys of the file's own texts.</summary>
    public string Question = "", Answer = "";

    /// <summary>The row whose answer follows once the server knows of the question; 0 for none.</summary>
    public int Successor;
}

/// <summary>The questions that support answers by itself. The server may bring others than those that ship with the game.</summary>
public class ContactUsConfigManager : Singleton<ContactUsConfigManager>
{
    const string Shipped = "Configs/Faq/faq", Route = "config_faq";

    Dictionary<int, ContactUsFaqConfig>? rows;
    Dictionary<string, AddedI18nConfig> texts = [];

    /// <summary>Those that ship with the game until there are others; read when somebody first asks.</summary>
    Dictionary<int, ContactUsFaqConfig> Rows
    {
        get
        {
            if (rows == null && ResourcesManager.Instance.LoadResource<TextFile>(Shipped) is { } file)
                InitConfigForString(file.Text);
            return rows ??= [];
        }
    }

    /// <summary>Goes back to the questions that ship with the game.</summary>
    public void InitConfigs() => rows = null;

    /// <summary>Asks for the server's questions. Without any, or with damaged ones, those that are there stay.</summary>
    public void GetServerConfig() => ServerQuestions.Instance.Ask(Route, json =>
    {
        if (json != "")
            InitConfigForString(json);
    });

    public string GetQuestion(int id) => TextOf(Rows.GetValueOrDefault(id)?.Question);
    public string GetAnswer(int id) => TextOf(Rows.GetValueOrDefault(id)?.Answer);
    public int GetSuccessor(int id) => Rows.GetValueOrDefault(id)?.Successor ?? 0;

    /// <summary>The questions that may follow a row.</summary>
    public IReadOnlyList<ContactUsFaqConfig> GetQuestions(int id) =>
        [.. (Rows.GetValueOrDefault(id)?.AndroidQuestionList ?? []).Where(Rows.ContainsKey).Select(next => Rows[next])];

    /// <summary>Replaces all questions and texts, or none if something is wrong with them.</summary>
    public void InitConfigForString(string json)
    {
        try
        {
            var file = Json.Read<Faq>(json, JsonStyle.AnyCase);
            (rows, texts) = (file.faq.ToDictionary(row => row.Id), file.i18n.ToDictionary(row => row.Key));
        }
        catch (Exception error) when (error is FormatException or ArgumentException)
        {
            Log.Error($"The questions for support are damaged and were left as they are: {error.Message}");
        }
    }

    string TextOf(string? key) => texts.GetValueOrDefault(key ?? "")?.GetI18nString(LocalizationManager.Instance.GetCurrentLocale()) ?? "";

    sealed record Faq(List<ContactUsFaqConfig> faq, List<AddedI18nConfig> i18n);
}
