namespace Quelmar.Config;

/// <summary>This part writes out the content's texts.</summary>
public partial class LocaleConfigManager
{
    /// <summary>One of several parts of all texts in the player's language, a line for each. A part begins with the last line of the one before.</summary>
    /// <param name="index">From 1.</param>
    public string AllConfigs(int index, int total)
    {
        var texts = content.All(LocalizationManager.Instance.GetCurrentLocale()) ?? [];
        index = Math.Clamp(index, 1, total);
        var (from, to) = (texts.Count * (index - 1) / total, texts.Count * index / total);
        var lines = texts.Take(to).Skip(from - 1).Select(static text => $"{text.Key} = {text.Value}\n");
        return $"<start>\n{string.Concat(lines)}</end>";
    }
}
