namespace TMatch;

/// <summary>An event of this game. One that has more to say is a class beside whoever sends it, as on the village's bus.</summary>
/// <param name="datas">Loose values, for those who send by name only.</param>
public record BaseEvent(string type, object?[]? datas = null) : global::BaseEvent(type);
