/// <summary>A thing of the triple-match mode as the merge game knows it.</summary>
[Table("configs/merge/tmatchitem")]
public class TableTMatchItem : MatchThing;
