/// <summary>How something is paid, as the tables number it.</summary>
public enum Price { Film = 1, Gems, Free, Money, Coins }
