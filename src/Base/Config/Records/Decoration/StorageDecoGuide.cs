namespace ZorvanSDK.Storage;

/// <summary>One guide of the triple-match tutorial.</summary>
public partial class StorageDecoGuide : StorageBase
{
    int id; // The guide id, the same as the map key.
    bool isFinish; // Set when the guide is saved as done.
    int guideShowCount; // Times the guide was about to show.
}
