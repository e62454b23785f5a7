/// <summary>While it runs, other events pay a multiple of their points.</summary>
public class MultipleScoreModel : ActivityEntityBase<MultipleScoreModel>, IActivity
{
    /// <summary>Where points come from.</summary>
    public enum InfluenceFuncType { None, Mermaid }

    TableMultipleScore factors = new();

    public string Guid => "OPS_EVENT_TYPE_MULTIPLE_SCORE";

    /// <summary>An announcement without factors leaves those of the one before.</summary>
    public override void InitFromServerData(ResActivity activity)
    {
        factors = new TableDocument(activity.Config).Rows<TableMultipleScore>("multiplescore")?.FirstOrDefault() ?? factors;
        base.InitFromServerData(activity);
    }

    /// <summary>What points of a kind are multiplied by now.</summary>
    public int GetMultiple(InfluenceFuncType type)
    {
        var place = Array.IndexOf(factors.influenceFunction, (int)type);
        return IsOpened() && place >= 0 && place < factors.multiple.Length ? factors.multiple[place] : 1;
    }

    public string GetActiveTime() => IsOpened() ? GetActivityLeftTimeString() : "00:00";
}
