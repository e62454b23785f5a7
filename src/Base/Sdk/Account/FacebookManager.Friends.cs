using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using static ZorvanSDK.Network.API.Protocol.BiEventCommon.Types;

namespace ZorvanSDK.Account;

/// <summary>Whom the player knows there, and what he sends to them.</summary>
public partial class FacebookManager
{
    const string FriendFields = "?fields=id,name,picture";

    public sealed record FacebookFriendInfoModel(string Id, string Name, string AvatarUrl, int AvatarWidth, int AvatarHeight, bool Is_sihouette);

    static IFacebookClient Client => OutsideServices.Instance.Facebook;

    /// <summary>Finds the friends who play as well. The callback comes once, without any if they cannot be read.</summary>
    public void GetFBFriendInGame(Action<IReadOnlyList<FacebookFriendInfoModel>> callback) => FindFriends("me/friends" + FriendFields, callback);

    /// <summary>Finds the friends who could be invited.</summary>
    /// <inheritdoc cref="GetFBFriendInGame"/>
    public void GetFBFriendInvitable(Action<IReadOnlyList<FacebookFriendInfoModel>> callback) => FindFriends("/me/invitable_friends" + FriendFields, callback);

    /// <summary>Says whether friends may be read now. If that has run out, the player is asked first.</summary>
    public void RequestFBData(Action<bool> callback)
    {
        if (!ZorvanNativeBridge.isFaceBookAccessTokenActive())
        {
            Tell<ReauthFacebookAccessTokenComfirmEvent>(CommonGameEventType.ReauthFacebookAccessTokenComfirm);
            callback(false);
        }
        else if (!ZorvanNativeBridge.isFacebookDataAccessExpired())
            callback(true);
        else
        {
            Tell<ReauthFacebookDataAccessPopEvent>(CommonGameEventType.ReauthFacebookDataAccessPop);
            ZorvanNativeBridge.ReauthorizeFacebookDataAccess(result =>
            {
                if (result == 1)
                    Tell<ReauthFacebookDataAccessSuccessEvent>(CommonGameEventType.ReauthFacebookDataAccessSuccess);
                else
                    Tell<ReauthFacebookDataAccessFailureEvent>(CommonGameEventType.ReauthFacebookDataAccessFailure);
                callback(result == 1);
            });
        }
    }

    /// <summary>Asks one friend to come and play.</summary>
    public void SendRequest(string friend) => Client.Graph(HttpMethod.Post, friend + "/apprequests",
        new Dictionary<string, string> { ["action_type"] = "SEND", ["message"] = "Come play" }, answer => Log.Info(answer.Text));

    /// <summary>Lets the player choose whom to ask.</summary>
    public void AppRequest(string message) => Client.AppRequest(message, answer => Log.Info(answer.Text));

    /// <summary>Lets the player show a page to his friends.</summary>
    public void FeedShare(Uri link, string title, string description, Uri? picture) => Client.ShareLink(link, title, description, picture);

    void FindFriends(string path, Action<IReadOnlyList<FacebookFriendInfoModel>> callback)
    {
        if (!AccountManager.Instance.HasBindFacebook())
        {
            callback([]);
            return;
        }
        // The service may answer on any thread.
        var loop = Runtime.Current.MainLoop;
        RequestFBData(isAllowed =>
        {
            if (isAllowed)
                Client.Graph(HttpMethod.Get, path, null, answer => loop.Post(() => callback(ReadFriends(answer))));
            else
                loop.Post(() => callback([]));
        });
    }

    static IReadOnlyList<FacebookFriendInfoModel> ReadFriends(GraphAnswer answer)
    {
        if (answer.Error != "")
        {
            Log.Info($"Error fetching friends : {answer.Error}");
            CheckGraphAPIError(answer);
            return [];
        }
        try
        {
            return [.. (Json.Read<FacebookRawDataModel>(answer.Text, JsonStyle.AnyCase).Data ?? []).Select(static friend => friend.Flat())];
        }
        catch (FormatException error)
        {
            Log.Error($"The list of friends cannot be read: {error.Message}");
            return [];
        }
    }

    /// <summary>Reports what went wrong. Who has changed his password since has to allow the game anew.</summary>
    static void CheckGraphAPIError(GraphAnswer answer)
    {
        BIManager.Instance.SendErrorEvent(new() { Errno = "FacebookGraphAPIError", Errmsg = $"error : {answer.Error} result : {answer.Text}" });
        try
        {
            if ((Json.ReadTree(answer.Text) as JsonObject)?["error"] is JsonObject error
                && string.Equals($"{error["type"]}", "OAuthException", StringComparison.OrdinalIgnoreCase)
                && ($"{error["code"]}", $"{error["error_subcode"]}") == ("190", "460"))
                EventManager.Instance.Trigger<ReauthFacebookAccessTokenComfirmEvent>().Trigger();
        }
        catch (FormatException error)
        {
            Log.Info($"Nobody knows why: {error.Message}");
        }
    }

    /// <summary>Tells game and server how the player's permission stands.</summary>
    internal static void Tell<T>(CommonGameEventType type) where T : Subject<T>, new()
    {
        EventManager.Instance.Trigger<T>().Trigger();
        BIManager.Instance.SendCommonGameEvent(type);
    }

    sealed record FacebookRawDataModel(List<FacebookFriendModel>? Data);

    sealed record FacebookFriendModel(string Id, string Name, FacebookDataModel? Picture)
    {
        public FacebookFriendInfoModel Flat()
        {
            var picture = Picture?.Data;
            return new(Id, Name, picture?.Url ?? "", picture?.Width ?? 0, picture?.Height ?? 0, picture?.Is_sihouette ?? true);
        }
    }

    sealed record FacebookDataModel(FacebookFriendImageModel? Data);
    sealed record FacebookFriendImageModel(int Height, int Width, string? Url, [property: JsonPropertyName("is_silhouette")] bool Is_sihouette);
}
