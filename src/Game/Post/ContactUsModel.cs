using static ZorvanSDK.Network.API.Protocol.UserComplainMessage.Types;

/// <summary>Carries notes between the player and support.</summary>
public static class ContactUsModel
{
    static readonly string[] networks = ["Unknown", "NoNetwork", "Cellular", "Wifi"];

    /// <summary>The address to which an answer may go as well; empty when the player never named one.</summary>
    public static string GetSubscribeEmailAddress() => Saved.Common.Email != "" ? Saved.Common.Email : Saved.Common.FacebookEmail;

    /// <summary>Fetches all notes, the oldest first; null when they cannot be had.</summary>
    public static void GetMessageList(Action<IReadOnlyList<UserComplainMessage>?> callback) =>
        APIManager.Instance.Send<CListUserComplainMessage, SListUserComplainMessage>(new(), answer => callback(answer.Messages), (error, text, _) =>
        {
            Log.Info($"ContactUs get messageList failed errno = {error} errmsg = {text}");
            callback(null);
        });

    /// <summary>Sends a note, with what helps support to understand it. The callback gets it back, or null when it did not arrive.</summary>
    public static void SenMyMessage(string email, string message, Action<UserComplainMessage?> callback)
    {
        var note = new UserComplainMessage
        {
            Message = message,
            MessageType = MessageType.Complain,
            PlayerId = Saved.Common.PlayerId,
            CreatedAt = (ulong)Time.DeviceMilliseconds,
            Email = email,
            RevenueUsdCents = Saved.Common.RevenueUSDCents,
            DeviceType = DeviceHelper.GetDeviceType(),
            DeviceModel = DeviceHelper.GetDeviceModel(),
            DeviceMemory = $"{DeviceHelper.GetTotalMemory()}",
            NetworkType = networks[DeviceHelper.GetNetworkStatus()],
            ResVersion = Saved.Common.ResVersion,
            NativeVersion = $"{ZorvanNativeBridge.GetVersionCode()}",
            Platform = (Platform)DeviceHelper.GetPlatform(),
        };
        APIManager.Instance.Send<CSendUserComplainMessage, SSendUserComplainMessage>(new() { Message = note }, _ => callback(note), (error, text, _) =>
        {
            Log.Info($"ContactUs send message failed errno = {error} errmsg = {text}");
            callback(null);
        });
    }
}
