/// <summary>How an egg gets its colours.</summary>
public class UIEasterHelpController : UIWindowController;
