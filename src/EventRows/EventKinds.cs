/// <summary>All kinds of events that the server can announce.</summary>
public static class EventKinds
{
    /// <summary>The tables of each, without rows.</summary>
    public static IEnumerable<EventConfigManager> All =>
        from assembly in new[] { typeof(EventConfigManager).Assembly, typeof(EventKinds).Assembly }
        from type in assembly.GetTypes()
        where type.IsSubclassOf(typeof(EventConfigManager))
        let kind = (EventConfigManager)Activator.CreateInstance(type)!
        where kind.Type != ""
        select kind;
}
