namespace ZorvanSDK.Asset;

/// <summary>This part asks the server whether it still speaks with this version of the program, and waits for it.</summary>
public partial class VersionManager
{
    /// <summary>Reports one result, once the server has answered or cannot be reached.</summary>
    public void CheckAppVersionSync(Action<AppUpdateResult> callback)
    {
        if (OfflineMode || Time.Seconds - lastCheckAppVersionTime < checkAppVersionCD)
            callback(versionStatus);
        else
            AskForAppVersion(callback, Fail, () => Fail(ErrorCode.UnknownError, "unreadable"));

        void Fail(ErrorCode code, string text)
        {
            NoteNoAppVersion(code, text);
            callback(versionStatus);
        }
    }
}
