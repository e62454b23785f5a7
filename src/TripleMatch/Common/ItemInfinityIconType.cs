namespace TMatch;

/// <summary>The sign on the icon of something that lasts for a while.</summary>
public enum ItemInfinityIconType { None, NoTag, TagAndInfinity, TagAndX2 }
