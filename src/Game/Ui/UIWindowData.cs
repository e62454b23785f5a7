/// <summary>Base of what a window is given when it is opened.</summary>
public abstract class UIWindowData;
