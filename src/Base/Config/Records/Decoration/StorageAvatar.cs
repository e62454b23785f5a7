namespace ZorvanSDK.Storage;

/// <summary>The player's avatar and display name.</summary>
public partial class StorageAvatar : StorageBase
{
    int avatarIconId; // Id of the chosen avatar row of the avatar table.
    string userName = ""; // The player's display name.
}
