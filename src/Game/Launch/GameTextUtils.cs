/// <summary>Texts that belong to no single window.</summary>
public static class GameTextUtils
{
    const string TipKey = "UI_tips_text";

    /// <summary>The key of one of the tips for players.</summary>
    public static string GetRandomTip()
    {
        var count = 0;
        while (LocalizationManager.Instance.TryGetLocalizedString(TipKey + (count + 1), out _))
            count++;
        return count == 0 ? "" : TipKey + (Runtime.Current.Random.Next(count) + 1);
    }
}
