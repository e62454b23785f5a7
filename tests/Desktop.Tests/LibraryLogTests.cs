namespace Willowmend.Desktop.Tests;

public sealed class LibraryLogTests
{
    /// <summary>The graphics library complains of that in the same words as of a screen that shows no picture.</summary>
    [ScreenFact]
    public void Pasting_while_there_is_no_text_to_paste_does_not_end_the_program()
    {
        using var window = new HiddenWindow();
        window.Run(() => Assert.Equal("", new DesktopShell().Clipboard));
    }
}
