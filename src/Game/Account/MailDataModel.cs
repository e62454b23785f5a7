/// <summary>The player's letters. None arrive yet.</summary>
public class MailDataModel : Singleton<MailDataModel>
{
    public bool HasNoReadMails() => false;
}
