/// <summary>What a coupon says, and what is in it by resource ids.</summary>
public sealed record CouponData(string title, string desc, OrderedDictionary<int, int> Items);

/// <summary>
/// Redeems the coupons of links. What was redeemed lies in the save until the player has it, and each coupon is remembered there,
/// so that none is given twice.
/// </summary>
public static class DeepLinkModel
{
    /// <summary>Stands before a coupon's id in the save. Behind it is what is in it, or nothing once the player has that.</summary>
    const string Mark = "coupon:";

    /// <summary>Stands before the id of a coupon that this player has called for. He may leave before the server answers.</summary>
    const string CalledMark = "called:";

    /// <summary>Stands with such a coupon once the player has heard that all of its kind are redeemed. There may be more one day.</summary>
    const string Told = "told";

    /// <summary>Redeemed and not given yet, the oldest first.</summary>
    public static IEnumerable<CouponData> CouponList => Waiting.Select(static one => one.Now);

    static StorageDictionary<string, string> Kept => Saved.Common.Extensions;

    /// <summary>The coupons that hold something to give now, and what of them only newer content knows: that waits until it is here.</summary>
    static IEnumerable<(string Key, CouponData Now, CouponData Later)> Waiting =>
        from one in Kept
        where one.Key.StartsWith(Mark) && one.Value != ""
        let coupon = Json.Read<CouponData>(one.Value)
        let things = coupon.Items.ToLookup(static thing => Presents.IsKnown(thing.Key))
        where things[true].Any()
        select (one.Key, coupon with { Items = new(things[true]) }, coupon with { Items = new(things[false]) });

    static Preferences Preferences => Runtime.Current.Preferences;

    /// <summary>The game was called by a link. Who is home already need not wait for the next arrival.</summary>
    public static void OnWorking(DeepLinkEvent called)
    {
        if (SceneFsm.mInstance.IsHome)
            TryClaimCoupon();
    }

    /// <summary>Redeems the coupons that were called for. Without a connection they wait on.</summary>
    public static void TryClaimCoupon()
    {
        if (!AccountManager.Instance.HasLogin)
            return;
        // A village that the server has never heard of may still give way to the one there, and would take them along.
        if (StorageManager.Instance.RemoteVersionACK != 0 && DeepLinkPlugin.Waiting is { Length: > 0 } links)
        {
            foreach (var link in links)
                if (Utils.ParseQueryString(link)["couponId"] is { } id)
                    Kept[CalledMark + id] = id;
            StorageManager.Instance.SaveToLocal();
            Preferences.Delete(DeepLinkPlugin.QueryKey);
        }
        foreach (var note in Kept.Keys.Where(static note => note.StartsWith(CalledMark)).ToList())
            Claim(note[CalledMark.Length..]);
    }

    static void Claim(string id) => APIManager.Instance.Send<CClaimCoupon, SClaimCoupon>(new() { CouponId = id }, answer => Take(answer.Coupon, id), (error, text, answer) =>
    {
        Log.Info($"The coupon \"{id}\" was not redeemed: {error} {text}");
        // It may have been redeemed by a request whose answer never came; then this one brings what is in it.
        if (error == ErrorCode.CouponAlreadyClaimedError && answer?.Coupon is { } coupon)
            Take(coupon, id);
        else if (error is ErrorCode.CouponNotExistsError or ErrorCode.CouponAlreadyClaimedError or ErrorCode.CouponExpireError)
            Refuse(id);
        else if (error == ErrorCode.CouponNoMoreError && Kept.GetValueOrDefault(CalledMark + id, Told) != Told)
        {
            Kept[CalledMark + id] = Told;
            CommonUtils.OpenCommonConfirmWindow(new() { DescString = "UI_coupon_no_more" });
        }
    });

    /// <summary>Shows the oldest coupon as a letter, if there is one. What is in it comes when the letter goes.</summary>
    public static bool CanShowUI()
    {
        if (CouponList.FirstOrDefault() is not { } coupon)
            return false;
        UIPopupMailController.Open(new()
        {
            MailInfo = new() { Title = coupon.title, Message = coupon.desc },
            Rewards = { coupon.Items.Select(one => new Mail.Types.Reward { RewardId = (uint)one.Key, RewardValue = (uint)one.Value }) },
        }, taken => taken(GiveCoupon()));
        return true;
    }

    /// <summary>Gives the player the oldest coupon; false if there is none.</summary>
    public static bool GiveCoupon()
    {
        if (Waiting.FirstOrDefault() is not { Key: { } key } coupon)
            return false;
        Presents.Settle(key, Kept[key], coupon.Later.Items.Count > 0 ? Json.Write(coupon.Later) : "");
        Presents.Give(coupon.Now.Items.Select(static one => new ResData(one.Key, one.Value)), key[Mark.Length..]);
        return true;
    }

    /// <summary>The village may have had it before, when it belonged to another player.</summary>
    static void Take(Coupon coupon, string id)
    {
        if (Kept.GetValueOrDefault(Mark + coupon.CouponId) == "")
            Refuse(id);
        else
            Keep(coupon, id);
    }

    /// <summary>Says so once, however many answers there are.</summary>
    static void Refuse(string id)
    {
        if (Kept.Remove(CalledMark + id))
            CommonUtils.OpenCommonConfirmWindow(new() { DescString = "UI_coupon_none" });
    }

    /// <summary>Notes what is in a coupon, unless the save knows it.</summary>
    static void Keep(Coupon coupon, string id)
    {
        Kept.Remove(CalledMark + id);
        if (!Kept.ContainsKey(Mark + coupon.CouponId))
        {
            var language = LocalizationManager.Instance.GetCurrentLocale();
            var (title, message) = (coupon.LocaleTitles.GetValueOrDefault(language) ?? coupon.Title, coupon.LocaleMessages.GetValueOrDefault(language) ?? coupon.Message);
            Kept[Mark + coupon.CouponId] = Json.Write(new CouponData(title, message, ItemsOf(coupon)));
            StorageManager.Instance.SaveToLocal();
        }
        // During the first lessons the coupon waits: it shows when the player comes home later.
        if (SceneFsm.mInstance.IsHome && GuideSubSystem.Instance.isFinished(GuideSubSystem.FirstVisit))
            CanShowUI();
    }

    /// <summary>Adds up what stands there more than once. What an operator mistyped is left out.</summary>
    static OrderedDictionary<int, int> ItemsOf(Coupon coupon)
    {
        var items = new OrderedDictionary<int, int>();
        foreach (var reward in coupon.Rewards)
            if (int.TryParse(reward.RewardType, CultureInfo.InvariantCulture, out var id))
                items[id] = items.GetValueOrDefault(id) + (int)reward.RewardValue;
            else
                Log.Error($"The coupon \"{coupon.CouponId}\" holds \"{reward.RewardType}\", which is no number.");
        return items;
    }
}
