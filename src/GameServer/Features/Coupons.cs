namespace Willowmend.GameServer;

/// <summary>One coupon as the operator writes it. The file's name is what players enter.</summary>
sealed record CouponFile : LiveRecord
{
    public required string Title { get; init; }
    public required string Message { get; init; }
    public required List<LiveReward> Rewards { get; init; }

    /// <summary>Title and message in other languages.</summary>
    public Dictionary<string, LiveText> Texts { get; init; } = [];

    /// <summary>How many players can claim it. 0 sets no limit.</summary>
    public int Claims { get; init; }

    public static CouponFile Read(string text, LiveFolders live)
    {
        var coupon = LiveJson.Read<CouponFile>(text);
        LiveText.CheckLanguages(coupon.Texts.Keys);
        if (coupon.Claims < 0)
            throw new FormatException("\"claims\" must not be below 0. Left out, it sets no limit.");
        live.Check(coupon.Rewards);
        return coupon;
    }
}

/// <summary>Coupons, each good once for a player.</summary>
sealed class Coupons(Database database, LiveFolders live, TimeProvider clock)
{
    readonly LiveFolder<CouponFile> folder = live.Open("coupons", text => CouponFile.Read(text, live), static coupon => LiveReward.DoubtPearls(coupon.Rewards));

    public SClaimCoupon Claim(Caller caller, CClaimCoupon request)
    {
        var now = clock.GetUtcNow();
        if (!folder.Files.TryGetValue(request.CouponId, out var coupon) || coupon.From > now)
            throw new ApiError(ErrorCode.CouponNotExistsError, "there is no such coupon");

        // A player whose first answer was lost finds in the second one what is in the coupon; his save knows whether he has it.
        var answer = new SClaimCoupon { Coupon = Answer(request.CouponId, coupon) };
        database.Together(() =>
        {
            if (HasClaimed(request.CouponId, caller.Player))
                throw new ApiError(ErrorCode.CouponAlreadyClaimedError, "the player has claimed the coupon", answer);
            if (!coupon.Counts(now))
                throw new ApiError(ErrorCode.CouponExpireError, "the coupon has expired");
            if (coupon.Claims > 0 && Claims(request.CouponId) >= coupon.Claims)
                throw new ApiError(ErrorCode.CouponNoMoreError, "all of these coupons are claimed");
            database.Run($"INSERT INTO coupon (id, claims) VALUES ({request.CouponId}, 1) ON CONFLICT (id) DO UPDATE SET claims = claims + 1");
            return database.Run($"INSERT INTO claimed_coupon (coupon, player) VALUES ({request.CouponId}, {caller.Player})");
        });
        return answer;
    }

    /// <summary>Also by players who are gone.</summary>
    long Claims(string coupon) => database.First($"SELECT claims FROM coupon WHERE id = {coupon}", row => row.GetInt64(0));

    bool HasClaimed(string coupon, long player) =>
        database.First($"SELECT 1 FROM claimed_coupon WHERE coupon = {coupon} AND player = {player}", _ => true);

    static Coupon Answer(string id, CouponFile file) => new()
    {
        CouponId = id,
        Title = file.Title,
        Message = file.Message,
        Expire = file.Until.Milliseconds(),
        LocaleTitles = { file.Texts.ToDictionary(text => text.Key, text => text.Value.Title) },
        LocaleMessages = { file.Texts.ToDictionary(text => text.Key, text => text.Value.Message) },
        Rewards =
        {
            file.Rewards.Select(reward => new Coupon.Types.Reward
            {
                RewardType = $"{reward.Id}",
                RewardValue = reward.Count,
            }),
        },
    };
}
