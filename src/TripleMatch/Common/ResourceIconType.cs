namespace TMatch;

/// <summary>Which of a thing's pictures to show.</summary>
public enum ResourceIconType { Normal, Big, Special }
