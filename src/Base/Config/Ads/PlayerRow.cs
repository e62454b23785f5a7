namespace Quelmar.ConfigHub.Ad;

/// <summary>A row that counts for some kinds of players only.</summary>
public abstract class PlayerRow : TableBase
{
    [Unique, AtLeast(1)] public int Id;

    /// <summary>11 and 12 for one kind of device, 21 and 22 for the other; the second of each outside the US.</summary>
    [Needed] public int[] PlatformGroup = [];

    /// <summary>Values of <see cref="CommercialUserType"/>.</summary>
    [Needed] public int[] SubUserGroup = [];

    /// <summary>Groups of the server; they count only while the tables that ship with the game are in use.</summary>
    [Needed] public int[] UserGroup = [];

    /// <summary>The dollars of the dearest purchase, for <see cref="Common"/> alone: one value is a highest amount, two are a range; -1 has no end.</summary>
    public int[] MaxpayGroup = [];
    public int[] ActiveGroup = [];

    public override int GetID() => Id;

    public bool IsFor(int platform, int subUserGroup) => PlatformGroup.Contains(platform) && SubUserGroup.Contains(subUserGroup);
}
