namespace Quelmar.Config.TMatchShop;

/// <summary>A thing of the triple-match mode as the mode itself knows it.</summary>
[Table("configs/tmatchshop/itemconfig", Document = "Configs/TMatch/match_shop")]
public class ItemConfig : MatchThing;
