namespace Deco.World;

/// <summary>An event that gives looks. The table of looks calls it by its name here.</summary>
public enum EActivityType { NONE, TYPE_ACTIVITY_EASTER }

/// <summary>This part knows which looks only an event gives.</summary>
public partial class DecoWorld
{
    /// <summary>Those looks by their event, as far as it is known here.</summary>
    public static ILookup<EActivityType, DecoItem> ActivityItemLib =>
        ItemLib.Values.Where(static item => item.IsActivityItem && EventOf(item) != EActivityType.NONE).ToLookup(EventOf);

    static EActivityType EventOf(DecoItem look) => Enum.TryParse(look.Config.sourceParam, out EActivityType type) ? type : EActivityType.NONE;
}
