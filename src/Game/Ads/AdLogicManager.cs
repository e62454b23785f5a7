/// <summary>What the advertisements need to know of the rest of the game.</summary>
public class AdLogicManager : Singleton<AdLogicManager>
{
    bool isSpecial;

    /// <summary>The player has just been busy with a purchase. Reading it forgets it.</summary>
    public bool specialOrder
    {
        get => Interlocked.Exchange(ref isSpecial, false);
        set => isSpecial = value;
    }
}
