/// <summary>An egg, and what is in it.</summary>
public class EasterReward : EventStage
{
    /// <summary>It holds something for the village, which is shown alone.</summary>
    public bool IsBuild;

    /// <summary>The picture of that.</summary>
    public string Image = "";
}
