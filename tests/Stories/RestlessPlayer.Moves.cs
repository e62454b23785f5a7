using TMatch;

namespace Willowmend.Stories;

/// <summary>What comes to his mind.</summary>
sealed partial class RestlessPlayer
{
    const string Word = "biscuit7";
    const int Star = 10001;

    static readonly double[] pauses = [0, 0.1, 0.3, 0.6, 1, 1.5, 4];
    static readonly string[] ways = [.. new[] { "Play", "Play", "TMatch", "Game" }.Select(static way => $"UIHomeMain/Root/BottomGroup/Middle/{way}")];

    /// <summary>Each with how often he thinks of it.</summary>
    (int Often, string Name, Action Act)[] Moves =>
    [
        (40, "touches", Touch),
        (25, "plays", Play),
        (6, "touches twice", () => { var place = PlaceOf(AnyButton()); game.Tap(place); game.Wait(chance.NextDouble()); game.Tap(place); }),
        (10, "goes back", game.PressBack),
        (3, "taps", () => game.Tap(Anywhere)),
        (3, "drags", () => game.Drag(Anywhere, Anywhere)),
        (2, "goes back with a finger down", () => { game.Hold(Anywhere, 0.2); game.PressBack(); }),
        (2, "looks elsewhere", () => { game.Runtime.Focus(false); game.Wait(chance.NextDouble()); game.Runtime.Focus(true); }),
        (2, "comes back after hours", () => { game.Runtime.Pause(true); game.Skip(TimeSpan.FromHours(chance.Next(1, 30))); game.Runtime.Pause(false); }),
        (2, "loses or finds the line", () => game.Runtime.Device.Network = game.Runtime.Device.Network == NetworkState.None ? NetworkState.Local : NetworkState.None),
        (1, "starts again", () => StartAgain()),
        (1, "has it killed", () => StartAgain(isKilled: true)),
        (1, "takes the other device", () => { device = device == "" ? "laptop" : ""; StartAgain(); }),
    ];

    Vector2 Anywhere => new(chance.Next((int)Layout.Width), chance.Next((int)Layout.Height));

    (string Name, Action Act) PickMove()
    {
        var moves = Moves;
        var dice = chance.Next(moves.Sum(static move => move.Often));
        var move = moves.First(one => (dice -= one.Often) < 0);
        return (move.Name, Act);

        void Act()
        {
            move.Act();
            game.Wait(pauses[chance.Next(pauses.Length)]);
        }
    }

    /// <summary>Touches one of the buttons that he can, in one of the windows. Where something can be written he writes his word.</summary>
    void Touch()
    {
        if (game.Runtime.Interface.Root.GetBelow<TextField>() is { } field)
            field.Text = Word;
        if (AnyButton() is { } button)
        {
            path[^1] += $" {button.Path}";
            game.Tap(PlaceOf(button));
        }
    }

    void TapIfThere(string path)
    {
        if (game.CanTouch(path))
            game.Press(path);
    }

    /// <summary>Does what the place is for, for as long as he likes it.</summary>
    void Play()
    {
        if (Top is not (null or UIGuidePortraitController or UIGameMainController or UIPopupGameTabulationController))
        {
            game.PressBack();
            game.Wait(0.5);
        }
        do
            PlayOn();
        while (game.Scene is StatusType.TripleMatch or StatusType.Makeover && chance.Next(12) > 0);
    }

    void PlayOn()
    {
        switch (game.Scene)
        {
            case StatusType.Game when MergeMainController.Instance is { } window:
                PlayBoard(window.MergeBoard);
                break;
            case StatusType.Home or StatusType.BackHome when Top is UIPopupGameTabulationController levels:
                if (Buttons().Where(button => button.IsBelow(levels.Object) && button.Name is "PlayButton" or "DownloadButton").ToList() is { Count: > 0 } open)
                    game.Tap(PlaceOf(Pick(open)));
                break;
            case StatusType.Home or StatusType.BackHome when chance.Next(4) > 0:
                TapIfThere(Pick(ways));
                break;
            case StatusType.Home or StatusType.BackHome when Top == null && game.Runtime.Input.Switch.IsOn && DecoManager.Instance.CurrentWorld?.GetSuggestNode() is { } place:
                game.Do(() => DecoManager.Instance.SelectNode(place));
                break;
            case StatusType.TripleMatchEntry:
                TapIfThere(FerryMoves.LevelButton);
                game.Wait(1);
                TapIfThere("UILevelPreparation/Root/Root1/PlayButton");
                break;
            case StatusType.TripleMatch when TMatchItemSystem.Instance.Items is { Count: > 0 } heap:
                var wanted = UIViewSystem.Instance.Get<UITMatchMainController>()?.Tasks.FirstOrDefault()?.itemCfg.id;
                foreach (var thing in heap.Where(thing => thing.Id == wanted).Take(3).ToList())
                    game.Take(thing);
                break;
            case StatusType.Makeover when Top is UIGameMainController && ASMR.Model.Instance.Level is { CurrentGroup.Next: { } step } level && level.gameObject.Find(step.Config.target) is { IsActive: true }:
                new LevelHand(game.Runtime).Do(step);
                break;
            case StatusType.Makeover when Top is UIGameMainController && game.Runtime.Scene.Roots.Single(static root => root.Name == "Makeover").GetBelow<OperateTarget>() is { } target:
                game.Tap(DecoSceneRoot.Instance.mSceneCamera.ToScreen(target.Object.Position).AsVector2());
                break;
        }
        game.Wait(0.5);
    }

    void PlayBoard(MergeBoard board)
    {
        var full = board.Grids.Where(static grid => grid is { id: > 0, board: not null, state: (int)MergeItemStatus.open }).ToList();
        if (full.Count == 0)
            return;
        var thing = full[chance.Next(full.Count)];
        var twin = full.Find(other => other != thing && other.id == thing.id);
        switch (chance.Next(5))
        {
            case 0:
                Tap(thing.index);
                Tap(thing.index);
                break;
            case 1:
                game.Drag(At(thing.index), At((twin ?? board.Grids[chance.Next(board.Grids.Count)]).index));
                break;
            case 2 when AnyButton() is { } button:
                game.Drag(At(thing.index), PlaceOf(button));
                break;
            case 3 when TaskModuleManager.Instance.CurTaskList is { Count: > 0 } orders:
                var order = orders[chance.Next(orders.Count)];
                order.ItemIds.ForEach(Put);
                game.Wait(0.5);
                if (MergeTaskTipsController.Instance?.GetTaskItem(order.Id) is { IsComplteTask: true } card && game.CanTouch(card.completButton))
                    game.Tap(PlaceOf(card.completButton));
                break;
            case 4 when MergeManager.Instance.FindEmptyGrid(0) is >= 0 and var cell:
                Put(Star);
                game.Wait(0.3);
                Tap(cell);
                Tap(cell);
                break;
        }

        void Tap(int cell) => game.Tap(At(cell));
        Vector2 At(int cell) => Interface.ToScreen(board.IndexToPosition(cell));
    }

    void Put(int id)
    {
        if (MergeManager.Instance.FindEmptyGrid(0) is >= 0 and var cell)
            MergeManager.Instance.SetNewBoardItem(cell, id, (int)MergeItemStatus.open, RefreshItemSource.notDeal);
        books.Begin();
    }

    /// <summary>Ends the program and starts it again, where it must be as he left it.</summary>
    void StartAgain(bool isKilled = false)
    {
        var (before, here) = (game, game.Runtime.DataFolder);
        // A new village gets its first things when it has been read, or at the next start if it was begun at the door.
        var left = isKilled || game.Scene == StatusType.Loading || !MergeManager.Instance.HasBoard ? "" : Books.Belongings;
        game = before.StartAgain(device: device, isKilled: isKilled);
        if (before.Complaints.Count > 0)
            Fail($"The log complains at the end: {before.Complaints[0]}");
        game.WaitFor(() => game.Scene == StatusType.Login || Top != null, "the door");
        books.Begin();
        if (game.Scene == StatusType.Login && left != "" && game.Runtime.DataFolder == here && Books.Belongings is var found && found != left)
            Fail($"A start changes what he has from {left} to {found}");
    }
}
