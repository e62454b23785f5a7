namespace ZorvanSDK.Storage;

/// <summary>What is kept of a pack that a guest of the village sells.</summary>
public interface IGuestPack
{
    int PopTimes { get; set; }
    long LastPopUpTime { get; set; }
    bool IsFinish { get; set; }
    long FinishTime { get; set; }
}
