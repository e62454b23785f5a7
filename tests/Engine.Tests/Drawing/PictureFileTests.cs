namespace Willowmend.Engine.Tests.Drawing;

public sealed class PictureFileTests
{
    /// <summary>A photo that is still being copied ends anywhere, also within what the camera writes before the picture.</summary>
    [Fact]
    public async Task A_photo_that_is_cut_short_is_read_or_refused_but_never_waited_for()
    {
        var photo = PictureFile.Jpeg(40, 30, new byte[40 * 30 * 4], quality: 80);

        await Task.Run(() =>
        {
            for (var length = 0; length < photo.Length; length++)
                try { PictureFile.Read("photo", photo[..length]); }
                catch (InvalidDataException) { }
        }).WaitAsync(TimeSpan.FromSeconds(20));
    }
}
