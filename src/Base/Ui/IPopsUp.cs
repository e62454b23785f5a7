/// <summary>A window that comes up by itself when its time has come. <see cref="Feature.PopUps"/> says when it is asked.</summary>
public interface IPopsUp
{
    /// <summary>Opens the window if there is reason to, and says whether it did.</summary>
    static abstract bool CanShowUI();
}

/// <summary>A window that may come up by itself after a new level.</summary>
public interface IPopsUpAtNewLevel
{
    /// <inheritdoc cref="IPopsUp.CanShowUI"/>
    static abstract bool CanShowUILevelUp();
}
