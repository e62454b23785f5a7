/// <summary>What the colours of the places mean, and what lines bring.</summary>
public class UIPopupGarageCleanupHelpController : UIWindowController;
