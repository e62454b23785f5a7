/// <summary>What a notice says and offers. Texts are keys, which follow the language, or ready to show.</summary>
public class NoticeUIData
{
    /// <summary>Empty to keep the usual title.</summary>
    public string TitleString = "";
    public string DescString = "";

    /// <summary>Runs once the window has gone, as <see cref="CancelCallback"/> does.</summary>
    public Action? OKCallback;

    /// <summary>Null for the usual word, as <see cref="CancelButtonText"/>.</summary>
    public string? OKButtonText;
    public bool HasCancelButton;

    /// <summary>Answers the cancel button, the close button and the back key.</summary>
    public Action? CancelCallback;
    public string? CancelButtonText;
    public bool HasCloseButton = true;

    /// <summary>Closes at once, without an animation.</summary>
    public bool NoTweenClose;

    /// <summary>Keeps the notice open when the back key is pressed.</summary>
    public bool IsLockSystemBack;

    /// <summary>Where the notice lies among the windows; 0 for where the window manager puts it.</summary>
    public int sortingOrder = 200;
    public Sprite? OkButtonSprite;
    public Sprite? CancelButtonSprite;
}
