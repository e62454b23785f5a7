/// <summary>Paces offers that can be paid instead of watching a video: a while between two, and so many a day.</summary>
public class ConsumeExtendManager : Manager<ConsumeExtendManager>
{
    static StorageDictionary<string, StorageConsumeExtendRecord> Records => Saved.Home.ConsumeExtendData.ConsumeRecords;

    public bool CanShowConsumeExtend(int id) => !IsFailedByCDOK(id) && !IsFailedWithinLimit(id);

    /// <summary>True while the last time is too short ago.</summary>
    public bool IsFailedByCDOK(int id) =>
        AdConfigHandle.Instance.GetConsumeExtendID(id) is { } offer
        && Records.TryGetValue(offer.PlaceId, out var record)
        && Math.Abs(Time.DeviceMilliseconds - record.LastPlayTime) < offer.ShowInterval * 1000L;

    /// <summary>True when the offer was used up today. Another day starts its count anew.</summary>
    public bool IsFailedWithinLimit(int id)
    {
        if (AdConfigHandle.Instance.GetConsumeExtendID(id) is not { } offer)
            return false;
        var record = Records.GetOrAdd(offer.PlaceId);
        // As with films, a clock that was set back brings nothing new before tomorrow.
        record.LastPlayTime = Math.Min(record.LastPlayTime, Time.DeviceMilliseconds);
        if (offer.LimitPerDay > 0 && CommonUtils.ConvertFromUnixTimestamp(record.LastPlayTime).Date < Time.DeviceNow.Date)
            record.PlayCount = 0;
        return record.PlayCount >= offer.LimitPerDay;
    }

    public void ADConsumeRecord(int id)
    {
        if (AdConfigHandle.Instance.GetConsumeExtendID(id) is { } offer)
            ADConsumeRecord(offer.PlaceId);
    }

    /// <summary>Counts one use for all offers of a place.</summary>
    public void ADConsumeRecord(string placeId)
    {
        var record = Records.GetOrAdd(placeId);
        record.LastPlayTime = Time.DeviceMilliseconds;
        record.PlayCount++;
    }
}
