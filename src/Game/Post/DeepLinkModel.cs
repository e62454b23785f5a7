/// <summary>Redeems the coupon of a link by which the game was called, such as "willowmend://open?route=coupon&amp;couponId=BRIDGE".</summary>
public static class DeepLinkModel
{
    /// <summary>The preference that keeps the link's query until the coupon has come to its end.</summary>
    const string QueryKey = "DeepLinkRawQueryString";

    /// <summary>Stands before the id of a coupon that the player has been given.</summary>
    const string TakenMark = "coupon:";

    static Preferences Preferences => Runtime.Current.Preferences;

    /// <summary>Keeps a coupon for the next arrival in the village. Other links change nothing.</summary>
    public static void Open(Uri link)
    {
        if (Utils.ParseQueryString(link.Query)["route"] == "coupon")
            Preferences.Set(QueryKey, link.Query);
    }

    /// <summary>Redeems the coupon that waits. Without a connection it waits on.</summary>
    public static void TryClaimCoupon()
    {
        if (!Preferences.Has(QueryKey) || !AccountManager.Instance.HasLogin)
            return;
        var id = Utils.ParseQueryString(Preferences.GetText(QueryKey))["couponId"] ?? "";
        APIManager.Instance.Send<CClaimCoupon, SClaimCoupon>(new() { CouponId = id }, answer => Take(answer.Coupon), (error, text, answer) =>
        {
            DebugUtil.Log("The coupon \"{0}\" was not redeemed: {1} {2}", id, error, text);
            // It may have been redeemed by a request whose answer never came; then this one brings what is in it.
            if (error == ErrorCode.CouponAlreadyClaimedError && answer?.Coupon is { } coupon)
                Take(coupon);
            else if (error is ErrorCode.CouponNotExistsError or ErrorCode.CouponAlreadyClaimedError or ErrorCode.CouponExpireError)
                Preferences.Delete(QueryKey);
        });
    }

    /// <summary>Gives what is in a coupon, unless the save says that the player has it. The link goes last, so that a cut in between loses nothing.</summary>
    static void Take(Coupon coupon)
    {
        var taken = StorageManager.Instance.GetStorage<StorageCommon>().Extensions;
        if (!taken.ContainsKey(TakenMark + coupon.CouponId))
        {
            taken[TakenMark + coupon.CouponId] = "";
            Presents.Give(coupon.Rewards.Select(PresentOf), coupon.CouponId);
            StorageManager.Instance.SaveToLocal();
        }
        Preferences.Delete(QueryKey);
    }

    static ResData PresentOf(Coupon.Types.Reward reward) =>
        new(int.TryParse(reward.RewardType, CultureInfo.InvariantCulture, out var type) ? type : 0, (int)reward.RewardValue);
}
