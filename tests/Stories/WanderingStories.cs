namespace Willowmend.Stories;

/// <summary>Somebody presses whatever there is, without reading any of it. Nothing breaks, and there is always a way on.</summary>
public sealed class WanderingStories
{
    /// <summary>So many touches in a row may find nothing that can be pressed, as in a scene, or while a lesson waits for a drag.</summary>
    const int MostIdle = 60;

    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    [InlineData(3, true)]
    public void Whatever_is_pressed_the_game_goes_on(int seed, bool isKnown)
    {
        const int Touches = 400;
        using var game = Story.AtTheDoor();
        if (isKnown)
        {
            SampleGame.FillPurse();
            SampleGame.FillOrders(150);
            Saved.TMatch.IsUnlock = true;
        }
        else
            Saved.Home.Guide.GuideFinished.Clear();
        var (random, way, idle) = (new Random(seed), new List<string>(), 0);
        for (var i = 0; i < Touches && !game.Runtime.IsQuitting; i++)
        {
            Button[] buttons = [.. game.Runtime.Interface.Root.GetAllBelow<Button>().Where(button => button.Interactable && game.CanTouch(button.Object))];
            idle = buttons.Length == 0 ? idle + 1 : 0;
            if (random.Next(4) > 0 && buttons.Length > 0)
            {
                var button = buttons[random.Next(buttons.Length)].Object;
                way.Add(button.Path);
                game.Tap(Interface.ToScreen(TutorialMask.Middle(button)));
            }
            else if (idle % 10 == 9)
                game.PressBack();
            else
                game.Drag(Anywhere(), Anywhere());
            game.Wait(random.NextDouble() * 2);
            Assert.True(game.Complaints.Count == 0 && idle < MostIdle,
                $"{game.Scene} after {string.Join('\n', way.TakeLast(15))}\n{(idle < MostIdle ? string.Join('\n', game.Complaints) : "Nothing can be pressed any more.")}");
        }

        Vector2 Anywhere() => new(random.NextSingle() * Layout.Width, random.NextSingle() * Layout.Height);
    }
}
