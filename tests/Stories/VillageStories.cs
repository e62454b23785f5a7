using System.Text.RegularExpressions;
using SkiaSharp;

namespace Willowmend.Stories;

/// <summary>The village as a player sees it who looks around.</summary>
public sealed class VillageStories
{
    const int Yard = 101, Hill = 109, Mailbox = 101001, Observatory = 109001;

    static DecoWorld Village => DecoManager.Instance.CurrentWorld!;

    [Fact]
    public void What_is_out_of_sight_leaves_memory_and_comes_back()
    {
        using var game = Story.AtTheDoor();
        SampleGame.RestoreVillage(areas: 9, look: 1);
        game.EnterVillage();

        foreach (var (area, seen, away) in (ReadOnlySpan<(int, int, int)>)[(Yard, Mailbox, Observatory), (Hill, Observatory, Mailbox), (Yard, Mailbox, Observatory)])
        {
            Village.PreviewModeArea(area, animate: false);
            game.WaitFor(() => IsThere(seen) && !IsThere(away), $"area {area} alone");
            Assert.InRange(Ground().Count(tile => tile.Sprite != null), 4, 16);
        }

        static bool IsThere(int place) => DecoManager.Instance.FindNode(place)!.CurrentItem!.GameObject != null;
        static List<SpriteRenderer> Ground() => Village.PinchMap!.Object.Find("Ground")!.GetAllBelow<SpriteRenderer>();
    }

    [Fact]
    public void A_look_that_is_wanted_again_before_it_could_go_stays()
    {
        using var game = Story.AtHome();
        var mailbox = DecoManager.Instance.FindNode(Mailbox)!;
        var look = mailbox.ItemDic[mailbox.Config.itemList[1]];

        CoroutineManager.Instance.StartCoroutine(look.AsyncLoadGraphic(mailbox.GameObject, onFinished: null));
        look.UnloadGraphic();
        look.LoadGraphic(mailbox.GameObject);
        var shown = look.GameObject;
        game.Wait(1);

        Assert.NotNull(shown);
        Assert.Equal(shown, look.GameObject);
    }

    /// <summary>None of today's looks is made of figures.</summary>
    [Fact]
    public void A_look_of_figures_goes_when_they_have_played_to_their_end()
    {
        using var game = Story.AtHome();
        var look = new DecoItem(new() { id = 1 }, new(), DecoManager.Instance.FindNode(Mailbox)!, isDefault: false);
        game.Runtime.Assets.Add(new Dancer(AssetPath.Parse(look.Graphic.PREFAB_PATH)));
        look.LoadGraphic(DecoSceneRoot.Instance.mRoot);
        look.Hide(playAnim: true);
        game.Wait(Dancer.Seconds - 0.2);
        Assert.True(look.GameObject!.IsActive);
        game.Wait(0.4);
        Assert.False(look.GameObject!.IsActive);
    }

    [Fact]
    public void Fog_lies_over_closed_areas_and_lifts_once()
    {
        using var game = Story.AtTheDoor();
        SampleGame.RestoreVillage(areas: 2, look: 0);
        game.EnterVillage();
        var fog = WorldFogManager.Instance;
        Assert.Equal([104, 105, 106, 107, 108, 109], Village.AreaDict.Keys.Where(area => fog.GetAreaParent(area)!.IsActive));

        var lifted = 0;
        fog.Hide(104, isAnim: true, () => lifted++, hideTime: 1);
        fog.Hide(101, isAnim: true, () => lifted++, hideTime: 1);
        Assert.Equal(1, lifted);
        game.Wait(3);
        Assert.Equal((2, false), (lifted, fog.GetAreaParent(104)!.IsActive));
    }

    [Fact]
    public void Who_goes_out_while_the_village_is_being_loaded_finds_it_whole()
    {
        using var game = Story.AtTheDoor();
        DecoManager.Instance.EnterWolrd(1);
        game.Wait(0.05);
        SampleGame.RestoreVillage(areas: 1, look: 0);
        game.EnterVillage();

        Assert.Single(DecoSceneRoot.Instance.mRoot.Children, child => child.Name.StartsWith("WorldMap", StringComparison.Ordinal));
        Assert.True(WorldFogManager.Instance.GetAreaParent(Hill)!.IsActive);
    }

    [Fact]
    public void Flowers_that_have_opened_stay_open()
    {
        using var game = Story.AtHome();
        Assert.Equal(0, Flowers().LocalScale.X);
        InteractLogicManager.Instance.Interact(DecoManager.Instance.FindNode(Mailbox)!.Config.interactLogic);
        game.WaitFor(() => Flowers().LocalScale.X == 1, "flowers by the road");

        SampleGame.RestoreVillage(areas: 0, look: 0);
        SceneFsm.mInstance.BackToLogin();
        game.WaitFor(() => game.Scene == StatusType.BackLogin, "the door");
        game.EnterVillage();
        Assert.Equal(1, Flowers().LocalScale.X);

        static SceneObject Flowers() => Village.PinchMap!.Object.Find("Flowers/101")!;
    }

    [Fact]
    public void Ducks_roam_the_river_and_never_leave_it()
    {
        using var game = Story.AtHome();
        var river = Village.PinchMap!.Object.Find("Ways/river")!;
        var ducks = river.Children.Where(child => child.Get<IsometricMoving>() != null).ToList();
        var before = ducks.ConvertAll(duck => duck.Position);
        var line = river.Get<PathInfo>()!._segmentLists.SelectMany(way => Enumerable.Range(0, 101), (way, part) => PathMap.GetBezierPoint(way, part / 100f, false)).ToList();

        for (var i = 0; i < 30; i++)
        {
            game.Wait(2);
            Assert.All(ducks, duck => Assert.Contains(line, point => Vector2.Distance(point, new(duck.Position.X, duck.Position.Y)) < 0.1f));
        }

        Assert.Equal(7, ducks.Where((duck, index) => duck.Position != before[index]).Count());
    }

    [Fact]
    public void What_is_new_in_an_area_is_fetched_when_the_player_asks_for_it()
    {
        const int Square = 103;
        using var first = Story.AtHome(withServer: true);
        using var game = first.StartAgain(folder => ServerContent.Renew(folder, $"decoration/worlds/world1/spriteatlas/build{Square}/hd.ab"));
        game.EnterVillage();
        var area = DecoWorld.AreaLib[Square];
        Assert.False(area.Graphic.IsResReady);

        Village.PreviewModeArea(Square, animate: false);
        var tip = UIRoot.Instance.mWorldUIRoot.GetAllBelow<UIAreaLoadingComponent>().Single(tip => tip.AreaId == Square).Object;
        game.Press(tip.Find("DownloadButton")!);
        game.WaitFor(() => !tip.ActiveSelf, "the square");
        Assert.True(area.Graphic.IsResReady);
    }

    /// <summary>There is no line any more, or the server has lost the file.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_area_opens_as_the_program_brought_it_where_its_newer_parts_cannot_be_had(bool isOffline)
    {
        const int Square = 103;
        const string Part = "decoration/worlds/world1/spriteatlas/build103/hd.ab";
        using var first = Story.AtHome(withServer: true);
        using var game = first.StartAgain(static folder =>
        {
            ServerContent.Renew(folder, Part);
            File.Delete(ServerContent.FileOf(folder, Part));
        });
        game.EnterVillage();
        Village.PreviewModeArea(Square, animate: false);
        var tip = UIRoot.Instance.mWorldUIRoot.GetAllBelow<UIAreaLoadingComponent>().Single(static tip => tip.AreaId == Square).Object;
        if (isOffline)
            game.Runtime.Device.Network = NetworkState.None;
        game.Press(tip.Find("DownloadButton")!);
        game.WaitFor(() => !tip.ActiveSelf, "the square");
        Assert.True(DecoWorld.AreaLib[Square].Graphic.IsResReady);
        game.ForgetComplaints();
    }

    [Theory]
    [InlineData(PlayerManager.PlayerType.Chief, "notes")]
    [InlineData(PlayerManager.PlayerType.Dog, "idle3")]
    [InlineData(PlayerManager.PlayerType.Hero, "build")]
    public void Everybody_walks_a_round_with_pauses_and_helps_where_something_is_built(PlayerManager.PlayerType type, string work)
    {
        using var game = Story.AtHome();
        var (one, mailbox) = (PlayerManager.Instance.GetPlayer(type)!, DecoManager.Instance.FindNode(Mailbox)!);
        Assert.Equal([false, true], Steps(30).Distinct().Order());

        PlayerManager.Instance.PlayAnimation(mailbox, isDeco: true);
        game.Wait(0.5);
        Assert.Equal(work, PlayerManager.Instance.GetAnimator(type)!.Current!.Clip!.Name);
        Assert.DoesNotContain(true, Steps(2));
        // Nobody stands in the way of what is about to appear.
        Assert.True(Vector3.Distance(one.Position, mailbox.GameObject!.Position) > 0.5f);

        // He looks at what he has made, and goes on when the player does.
        PlayerManager.Instance.SwitchPlayerStatusIdle(mailbox);
        Assert.DoesNotContain(true, Steps(4));
        PlayerManager.Instance.UpdatePlayersState(isAnim: true);
        Assert.Contains(true, Steps(30));

        // Whether there was a step in each half of a second.
        List<bool> Steps(int count) => [.. Enumerable.Range(0, count).Select(_ =>
        {
            var before = one.Position;
            game.Wait(0.5);
            return one.Position != before;
        })];
    }

    [Theory]
    [InlineData(PlayerManager.PlayerType.Chief, "think hello notes telescope")]
    [InlineData(PlayerManager.PlayerType.Dog, "idle4")]
    [InlineData(PlayerManager.PlayerType.Hero, "idle2")]
    public void Everybody_passes_the_time_between_two_walks_and_walks_on(PlayerManager.PlayerType type, string pastimes)
    {
        using var game = Story.AtHome();
        var (one, figure) = (PlayerManager.Instance.GetPlayer(type)!, PlayerManager.Instance.GetAnimator(type)!);
        // Chance chooses, also what his walk has him do anyway.
        for (var end = game.Runtime.Clocks.RealSeconds + 900; !pastimes.Split(' ').Contains(figure.Current?.Clip?.Name);)
        {
            Assert.True(game.Runtime.Clocks.RealSeconds < end, "He only walks and stands.");
            game.Wait(0.1);
        }
        var place = one.Position;
        game.Wait(1);
        Assert.Equal(place, one.Position);
        game.WaitFor(() => one.Position != place, "him to walk on");
        Assert.Contains(figure.Current!.Clip!.Name, (string[])["walk", "run"]);
    }

    [Fact]
    public void A_walker_may_carry_its_own_picture()
    {
        using var game = Story.AtHome();
        var cart = new SceneObject("Cart", DecoSceneRoot.Instance.mRoot) { ActiveSelf = false };
        cart.Add<SpriteRenderer>();
        cart.Add<PathMoveLogic>()._pathId = "Robin101";
        cart.ActiveSelf = true;
        game.Wait(0.1);
        var before = cart.Position;
        game.WaitFor(() => cart.Position != before, "it to leave");
    }

    [Fact]
    public void Who_belongs_far_away_fades_out_here_and_in_there()
    {
        using var game = Story.AtHome();
        var (robin, figure) = (PlayerManager.Instance.GetPlayer(PlayerManager.PlayerType.Hero)!, PlayerManager.Instance.GetAnimator(PlayerManager.PlayerType.Hero)!);
        PlayerManager.Instance.UpdatePlayersState(DecoManager.Instance.FindNode(Observatory), 0, isAnim: true);
        var before = robin.Position;
        foreach (var isThere in (bool[])[false, true])
        {
            game.Wait(0.25);
            Assert.Equal((isThere, Vector3.One), (Vector3.Distance(before, robin.Position) > 8, robin.LocalScale));
            Assert.InRange(figure.Color.A, 0.1f, 0.9f);
            game.Wait(0.25);
        }
        game.Wait(0.2);
        Assert.Equal(1, figure.Color.A);
    }

    [Fact]
    public void Whoever_has_mended_everything_arrives_where_everybody_is()
    {
        using var game = Story.AtTheDoor();
        SampleGame.RestoreVillage(areas: 9, look: 0);
        game.EnterVillage();
        game.Wait(1);
        Assert.Null(Village.GetSuggestNode());
        Assert.All(Enum.GetValues<PlayerManager.PlayerType>().Select(PlayerManager.Instance.GetPlayer).OfType<SceneObject>(),
            static one => Assert.True(one.IsActive && new Box(Vector2.Zero, Layout.Size).Contains(DecoSceneRoot.Instance.mSceneCamera.ToScreen(one.Position).AsVector2())));
    }

    /// <summary>For each person and each place the way from there to his round, against the river, the sea and the pond of the drawing.</summary>
    [Fact]
    public void Nobody_walks_over_water()
    {
        const int RowingBoat = 102005;
        using var game = Story.AtHome();
        var ground = File.ReadAllText(Path.Combine(Checkout.Folder, "content/village/ground.svg"));
        var water = ((string[])["stream", "lake", "outflow"]).Select(name => SKPath.ParseSvgPathData(Regex.Match(ground, $"id=\"{name}\" d=\"([^\"]*)\"").Groups[1].Value)).ToList();
        var river = Village.PinchMap!.Object.Find("Ways/river")!.Get<PathInfo>()!._segmentLists;
        var tables = DecorationConfigManager.Instance;
        foreach (var place in tables.NpcConfigList)
            foreach (var one in (ReadOnlySpan<int>)[place.chiefInfoId, place.dogInfoId, place.heroInfoId])
            {
                var info = tables.GetNpcInfo(one)!;
                var from = new Vector2(info.decoPosition[0], info.decoPosition[1]);
                foreach (var leg in PathMapConfigManager.Instance.GetPathInfo(info.linkPath.Split('/')[1])!._segmentLists)
                {
                    var to = leg._points[^1].Vector.AsVector2();
                    Assert.True(Enumerable.Range(0, 101).Any(part => IsWater(Vector2.Lerp(from, to, part / 100f))) == river.Any(stretch => PathMap.IsCrossed(stretch, from, to)),
                        $"The game does not know whether water lies between place {place.id} and {info.linkPath}.");
                }
            }

        var (boat, dog) = (DecoManager.Instance.FindNode(RowingBoat)!, PlayerManager.Instance.GetPlayer(PlayerManager.PlayerType.Dog)!);
        PlayerManager.Instance.PlayAnimation(boat, isDeco: true);
        game.Wait(0.5);
        var before = dog.Position.AsVector2();
        PlayerManager.Instance.UpdatePlayersState(boat, 0, isAnim: true);
        for (var i = 0; i < 40; i++)
        {
            game.Wait(0.1);
            Assert.False(IsWater(dog.Position.AsVector2()));
        }
        Assert.True(Vector2.Distance(before, dog.Position.AsVector2()) > 1);

        // The plan of the village counts from another point, and the drawing from above.
        bool IsWater(Vector2 at) => water.Exists(part => part.Contains(at.X * 100 + 500, 3600 - (at.Y * 100 + 807)));
    }

    [Fact]
    public void What_was_cleared_away_for_a_look_at_something_else_stands_there_again_afterwards()
    {
        using var game = Story.AtHome();
        var mailbox = DecoManager.Instance.FindNode(Mailbox)!;
        var pieces = mailbox.GameObject!.GetAllBelow<SpriteRenderer>();
        var before = pieces.ConvertAll(piece => (piece.Object.Position, piece.Object.WorldScale, piece.Color));

        CoroutineManager.Instance.StartCoroutine(mailbox.PreviewItem(mailbox.Config.itemList[1], playShowAnim: true, playHideAnim: true));
        game.Wait(5);
        Assert.All(pieces, piece => Assert.False(piece.Object.IsActive));
        mailbox.EndPreview(playAnim: false);
        game.Wait(0.1);

        Assert.Equal(before, pieces.ConvertAll(piece => (piece.Object.Position, piece.Object.WorldScale, piece.Color)));
        Assert.All(pieces, piece => Assert.True(piece.Object.IsActive));
    }

    /// <summary>Gives a look that is one figure.</summary>
    sealed class Dancer(AssetPath look) : IAssetSource
    {
        internal const float Seconds = 2;

        public object? Load(Type type, AssetPath path) =>
            type == typeof(Template) && path.Equals(look) ? new Template(new("Look") { Children = [new("spine_Dancer") { Components = [new("Puppet", [("Rig", "Dancer")])] }] })
            : type == typeof(Rig) && path.Equals(AssetPath.Parse("Dancer")) ? new Rig([new("all", -1, default)], [], [new("first_confirm", Seconds)])
            : null;
    }
}
