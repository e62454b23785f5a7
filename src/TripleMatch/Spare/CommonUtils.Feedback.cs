namespace TMatch;

public static partial class CommonUtils
{
    /// <summary>Gives the player several things and notes them in a list that will be shown.</summary>
    public static void AddItemsWithExchangeable<T>(IReadOnlyList<int> ids, IReadOnlyList<int> counts, GameBIManager.ItemChangeReasonArgs? args, List<T>? feedback, CommonIFeedbackItemConverter<T> converter) =>
        EachKnown(ids, counts, (id, count) =>
        {
            ItemModel.Instance.Add(id, count, args, dispatchEvent: true);
            feedback?.Note(id, count, converter);
        });

    /// <summary>The list that <see cref="AddItemsWithExchangeable"/> would make; nothing is given.</summary>
    public static List<T> PreviewItemsWithExchangeable<T>(IReadOnlyList<int> ids, IReadOnlyList<int> counts, CommonIFeedbackItemConverter<T> converter)
    {
        var feedback = new List<T>();
        EachKnown(ids, counts, (id, count) => feedback.Note(id, count, converter));
        return feedback;
    }

    static void EachKnown(IReadOnlyList<int> ids, IReadOnlyList<int> counts, Action<int, int> act)
    {
        foreach (var (id, count) in ids.Zip(counts))
            if (ItemModel.Instance.GetConfigById(id) != null)
                act(id, count);
            else
                Log.Error("itemCfg is Null " + id);
    }

    static void Note<T>(this List<T> feedback, int id, int count, CommonIFeedbackItemConverter<T> converter)
    {
        if (feedback.FindIndex(entry => converter.IsMapping(id, entry)) is >= 0 and var at)
            converter.ConvertAddTo(feedback[at], count);
        else
            feedback.Add(converter.ConvertCreate(id, count));
    }
}
