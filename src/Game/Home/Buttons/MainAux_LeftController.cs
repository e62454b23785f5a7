/// <summary>Holds no buttons: those on the left side of the screen belong to the other groups.</summary>
public class MainAux_LeftController : MainAuxController;
