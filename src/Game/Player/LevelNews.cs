/// <summary>What a level opens besides the gifts that it brings. Features tell it of themselves.</summary>
public sealed class LevelNews : Singleton<LevelNews>
{
    readonly Dictionary<UnlockRule, (string Icon, string Name, Func<bool> IsThere)> all = [];

    /// <param name="rule">Opens the feature with a level.</param>
    /// <param name="name">The key of its name.</param>
    /// <param name="isThere">Whether the player finds it now: events come and go.</param>
    public void Add(UnlockRule rule, string icon, string name, Func<bool> isThere) => all[rule] = (icon, name, isThere);

    /// <summary>The pictures and names of what the player could not do before this level.</summary>
    public List<(string Icon, string Name)> Of(int level) =>
        [.. all.Where(news => news.Key.Needed == level && news.Value.IsThere()).Select(static news => (news.Value.Icon, news.Value.Name))];
}
