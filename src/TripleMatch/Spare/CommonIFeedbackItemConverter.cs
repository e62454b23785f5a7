namespace TMatch;

/// <summary>Turns things and counts into the entries of a list, with one entry for all that is alike.</summary>
public interface CommonIFeedbackItemConverter<T>
{
    /// <summary>True when an entry stands for this thing.</summary>
    bool IsMapping(int itemId, T entry);
    T ConvertCreate(int itemId, int count);
    void ConvertAddTo(T entry, int count);
}
