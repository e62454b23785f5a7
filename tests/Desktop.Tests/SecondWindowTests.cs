namespace Willowmend.Desktop.Tests;

public sealed class SecondWindowTests
{
    [ScreenFact]
    public void A_window_that_follows_another_draws_as_that_did_and_loses_nothing_with_what_is_left_of_it()
    {
        Texture? left = null;
        for (var i = 0; i < 2; i++)
        {
            using var window = new HiddenWindow();
            window.Run(() =>
            {
                using var runtime = new Runtime();
                var painter = runtime.Stage.Painter = window.Window!.Painter;
                var (picture, copy) = (new Texture("red", 1, 1, [255, 0, 0, 255]), new RenderTexture("copy", 1, 1));
                for (var frame = 0; frame < 2; frame++)
                {
                    painter.Copy(picture, copy);
                    Assert.Equal([255, 0, 0, 255], copy.Read());
                    left?.Dispose();
                    window.Window.Painter.Draw(runtime.Stage, copy);
                }
                left = picture;
            });
        }
    }
}
