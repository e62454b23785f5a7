public static partial class CommonUtils
{
    /// <summary>A limit that grows with what the player has paid in all.</summary>
    public static int GetPaymentCap() => Saved.Common.RevenueUSDCents switch
    {
        < 199 => 0,
        < 499 => 5,
        < 4999 => 10,
        _ => 20,
    };
}
