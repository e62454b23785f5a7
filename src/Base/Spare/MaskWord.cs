namespace ZorvanSDK;

/// <summary>Finds and covers words that nobody wants to read. Capital letters make no difference.</summary>
public static class MaskWord
{
    /// <summary>Every word with true, and all that a word may begin with.</summary>
    static readonly PerRuntime<Dictionary<string, bool>> wordDict = new(static () => []);

    public static void SetWord(string word)
    {
        word = word.ToLowerInvariant();
        for (var length = 1; length < word.Length; length++)
            wordDict.Value.TryAdd(word[..length], false);
        wordDict.Value[word] = true;
    }

    public static void SetWords(IEnumerable<string> words)
    {
        foreach (var word in words)
            SetWord(word);
    }

    /// <summary>False for a text with such a word.</summary>
    public static bool Check(string text)
    {
        for (var start = 0; start < text.Length; start++)
            if (WordsAt(text, start).Any())
                return false;
        return true;
    }

    /// <summary>Covers the words, the longest one where several begin.</summary>
    public static string Format(string text, char mask = '*')
    {
        var signs = text.ToCharArray();
        for (var start = 0; start < text.Length;)
        {
            var length = WordsAt(text, start).LastOrDefault();
            signs.AsSpan(start, length).Fill(mask);
            start += Math.Max(1, length);
        }
        return new(signs);
    }

    /// <summary>The lengths of all words that begin here, the shortest first.</summary>
    static IEnumerable<int> WordsAt(string text, int start)
    {
        for (var length = 1; start + length <= text.Length && wordDict.Value.TryGetValue(text.Substring(start, length).ToLowerInvariant(), out var isWord); length++)
            if (isWord)
                yield return length;
    }
}
