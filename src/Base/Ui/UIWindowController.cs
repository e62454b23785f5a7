/// <summary>Base of the windows' controllers.</summary>
public abstract class UIWindowController : UIWindow;
