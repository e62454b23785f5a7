namespace Willowmend.ContentBuilder.Texts;

/// <summary>A text in every language and the place it was read from.</summary>
public sealed record Text(string Key, string[] InLanguages, SourceFile File, int Line);
