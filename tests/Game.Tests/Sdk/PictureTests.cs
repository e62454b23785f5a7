namespace Willowmend.Game.Tests.Sdk;

/// <summary>Pictures that come from the web, and those that the player passes on.</summary>
public sealed class PictureTests() : ServerTest(Directory.CreateTempSubdirectory("pictures").FullName)
{
    static readonly byte[] blue = PictureFile.Png(2, 1, [0, 0, 255, 255, 0, 0, 255, 255]);

    readonly SubSystemManager host = new();

    public override async Task InitializeAsync()
    {
        await base.InitializeAsync();
        host.AddSubSystem<CustomDownloadSubsystem>("Gameplay");
        host.AddSubSystem<GamePauseManager>();
        Directory.CreateDirectory(Path.Combine(Folder, "live", "pictures"));
    }

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(Runtime.DataFolder!, recursive: true);
    }

    [Fact]
    public void A_picture_from_the_web_comes_once_and_what_is_none_never()
    {
        Put("pond.png", blue);
        Put("text.png", "no picture"u8.ToArray());
        Assert.Equal((2, 1), Load("pond.png"));
        Assert.Null(Load("text.png"));
        Assert.Null(Load("missing.png"));
        Assert.Null(LoadAddress("file:///etc/passwd"));
        Complaints.Clear();

        // The file counts for the rest of the run, unless the web is wanted.
        Put("pond.png", PictureFile.Png(1, 1, [0, 0, 0, 255]));
        Assert.Equal((2, 1), Load("pond.png"));
        Assert.Equal((1, 1), Load("pond.png", isForced: true));
    }

    [Fact]
    public void A_user_without_line_looks_as_he_did()
    {
        Put("picture", blue);
        Assert.Equal(1099313834, FacebookPicMgr.Hash("abc"));
        Assert.Equal([null], Ask("abc"));
        Directory.CreateDirectory(FacebookPicMgr.path!);
        File.WriteAllBytes(Path.Combine(FacebookPicMgr.path!, "1099313834"), blue);
        Assert.Equal([2], Ask("abc"));
        Assert.Equal([null], Ask("0"));

        static List<int?> Ask(string id)
        {
            var seen = new List<int?>();
            FacebookPicMgr.Instance.GetFacebookPic(id, (_, picture) => seen.Add(picture?.Width));
            return seen;
        }
    }

    [Fact]
    public void A_shared_picture_carries_the_mark_in_its_corner()
    {
        var assets = new MemoryAssets();
        assets.Add("UI/Basic/Login/logo", new Texture("logo", 2, 1, [255, 0, 0, 0, 255, 255, 255, 255]));
        Runtime.Assets.Add(assets);
        var picture = new Texture("village", 3, 2, [.. Enumerable.Repeat((byte)100, 24)]);

        ShareUtils.Instance.ShareImg(picture, "Willowmend", "My village", "Look");
        ShareUtils.Instance.ShareImg(picture, "Willowmend", "My village", "Look");
        ShareUtils.Instance.ShareImg(picture, "Willowmend", "My village", "Look");

        Assert.Equal([.. Enumerable.Repeat((byte)100, 20), 255, 255, 255, 255], picture.Pixels!);
        var folder = FilePathTools.localRootPath_Platform + "/Share";
        Assert.Equal(["shared_img0.jpg", "shared_img1.jpg"], Directory.GetFiles(folder).Select(Path.GetFileName).Order());
        Assert.Equal(3, PictureFile.Read("shared", File.ReadAllBytes(folder + "/shared_img1.jpg")).Width);
        Assert.Equal(new Uri(folder).AbsoluteUri, Runtime.Shell.LastAddress);

        // Larger than the picture, it is cut.
        ShareUtils.AddWatermark(picture, new Texture("large", 5, 5, [.. Enumerable.Repeat((byte)255, 100)]));
        Assert.Equal(Enumerable.Repeat((byte)255, 24), picture.Pixels!);
    }

    [Fact]
    public void A_file_from_the_web_is_kept_if_it_came_as_asked()
    {
        var files = NetworkFileIOManager.Instance;
        var answers = new List<(bool, int, int)>();
        Ask("pond.png");
        Ask("pond.png");
        Await(() => answers.Count == 2, "both answers");
        Put("pond.png", blue);
        Ask("pond.png");
        Await(() => answers.Count == 3, "the file");
        Assert.NotNull(Ask("pond.png"));
        Assert.Equal([(false, 0, 404), (false, 0, 404), (true, blue.Length, 200), (true, blue.Length, 0)], answers);
        Complaints.Clear();

        byte[]? Ask(string name) => files.GetFileBytesWithUrl($"{Server.Address}/pictures/{name}", (isThere, file, status) => answers.Add((isThere, file.Length, status)));
    }

    void Put(string name, byte[] picture) => File.WriteAllBytes(Path.Combine(Folder, "live", "pictures", name), picture);

    (int, int)? Load(string name, bool isForced = false) => LoadAddress($"{Server.Address}/pictures/{name}", isForced);

    (int, int)? LoadAddress(string address, bool isForced = false)
    {
        var answers = new List<(int, int)?>();
        OnlineImgManager.Instance.LoadImage(address, (isThere, picture) => answers.Add(isThere ? (picture!.Width, picture.Height) : null), isForced);
        Await(() =>
        {
            host.Update(0);
            return answers.Count > 0;
        }, "the picture");
        return Assert.Single(answers);
    }
}
