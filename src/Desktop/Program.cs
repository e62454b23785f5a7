using Willowmend.Desktop;
using Willowmend.Desktop.Gallery;

Options options;
try
{
    options = Options.Parse(args);
}
catch (ArgumentException error)
{
    Console.Error.WriteLine($"{error.Message}\n\n{Options.Help}");
    return 2;
}
Log.Written += (level, text) => Console.WriteLine($"{level}: {text}");
using var window = new GameWindow(isHidden: options.Screens != null);
if (options.Screens is { } folder)
    return Screens.Draw(folder, options.ScreenNames) ? 0 : 1;
using var runtime = new Runtime();
GalleryPage.All[0].Show();
window.Run(runtime);
return 0;
