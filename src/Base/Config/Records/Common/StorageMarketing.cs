namespace ZorvanSDK.Storage;

/// <summary>The attribution data of the install.</summary>
public partial class StorageMarketing : StorageBase
{
    string tracker = ""; // The attribution's tracker name.
    string network = ""; // The attribution's network.
    string campaign = ""; // The attribution's campaign.
    string adGroup = ""; // The attribution's ad group.
    string creative = ""; // The attribution's creative.
    string clickLabel = ""; // The attribution's click label.
}
