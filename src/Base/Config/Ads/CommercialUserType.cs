/// <summary>What a player's payments look like. A player only ever moves on to a higher value.</summary>
public enum CommercialUserType
{
    JustEntered = 101,
    NotPaidWithin96hours = 201,
    FirstPayBetween24To48Hours = 301,
    FirstPayBetween48To72Hours = 302,
    FirstPayBetween72To96Hours = 303,
    FirstPayOver96Hours = 304,
    FirstPayWithin24hours = 401,
}
