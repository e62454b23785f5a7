/// <summary>The game without its launch, for tests of single windows, and a player who has been there for a while, for pictures.</summary>
public static class SampleGame
{
    /// <summary>Brings up what windows count on: a new player's save, texts and tables.</summary>
    public static void Begin()
    {
        Secrets.Use(Runtime.Current.DataFolder, mayMake: true);
        new MyGame().Init();
        LocaleConfigManager.Instance.InitConfigs(isClear: false);
        AdConfigManager.Instance.InitConfig(null, null);
        Features.ReadTables();
        foreach (var piece in Features.Loads)
            piece();
        Features.FillPools();
    }

    /// <summary>Makes the player one to whom nobody has to show anything.</summary>
    public static void KnowTheWay()
    {
        var finished = Saved.Home.Guide.GuideFinished;
        foreach (var step in GlobalConfigManager.Instance.GetGuides())
            finished[step.id] = step.id;
        KnowTheFerry(true);
    }

    /// <summary>Lets the lessons of the ferry count as learned, or begin anew.</summary>
    public static void KnowTheFerry(bool isKnown)
    {
        foreach (var lesson in Quelmar.Config.OutsideGuide.OutsideGuideConfigManager.Instance.GuideGroupList)
            Saved.DecorationGuide.GuideData.GetOrAdd(lesson.id).IsFinish = isKnown;
    }

    /// <summary>Makes the player one who has filled so many orders. None of them is one that the game knows.</summary>
    public static void FillOrders(int count)
    {
        const int Unwritten = 1_000_000;
        for (var order = 0; order < count; order++)
            TaskModuleManager.Instance.StorageTaskGroup.CompletedTaskIds[Unwritten + order] = 1;
    }

    /// <summary>Lets an event run for so many hours from now.</summary>
    public static void Announce(IActivity model, double hours, string config = "")
    {
        var now = APIManager.Instance.GetServerTime();
        var end = now + (ulong)TimeSpan.FromHours(hours).TotalMilliseconds;
        model.InitFromServerData(new()
        {
            ActivityId = "sample",
            ActivityType = model.Guid,
            Config = config,
            StartTime = now - 1,
            EndTime = end,
            RewardEndTime = end,
        });
    }

    /// <summary>Gives the player what somebody has after a few weeks.</summary>
    public static void FillPurse()
    {
        KnowTheWay();
        var home = Saved.Home;
        (home.Level, home.AvatarData.UserName) = (17, "Robin");
        Saved.Common.PlayerId = 100_017;
        foreach (var (id, count) in (ReadOnlySpan<(int, int)>)[(101, 245), (102, 12480), (201, 86)])
            UserData.Instance.SetRes(id, count, default);
        home.Exp = ExperenceModel.Instance.GetCurrentLevelTotalExp() * 5 / 8;
    }

    /// <summary>Fills the board as it is after some weeks: every other thing is one that gives others, with its light.</summary>
    public static void FillBoard()
    {
        var sources = GameConfigManager.Instance.MergeItemList.ToLookup(MergeConfigManager.Instance.IsEnergyProductItem);
        for (var cell = 0; cell < MergeManager.Instance.GetBoardCount(); cell++)
        {
            var things = sources[cell % 2 == 0].ToList();
            MergeManager.Instance.SetNewBoardItem(cell, things[cell * 7 % things.Count].id, (int)MergeItemStatus.open, RefreshItemSource.rewards);
        }
    }

    /// <summary>Restores the first areas of the village in the looks at this position, or without one in all looks by turns. The next way home loads them.</summary>
    public static void RestoreVillage(int areas, int? look = null)
    {
        foreach (var node in DecoWorld.AreaLib.Values.Take(areas).SelectMany(static area => area.Nodes).ToList())
        {
            node.ChangeItemSilence(node.Config.itemList[Math.Min(look ?? node.Id % 3, node.Config.itemList.Length - 1)]);
            node.Storage.Status = (int)DecoNode.Status.Finish;
            node.Storage.IsPaid = true;
        }
        // All of that was a while ago, and everybody has said thanks.
        DaysManager.StorageDays.InitDays = true;
        StoryMovieSubSystem.Instance.SkipMissed();
        foreach (var area in DecoWorld.AreaLib.Keys.Take(areas + 1))
            if (GlobalConfigManager.Instance.GetTableStory((int)StoryTrigger.UnLockNewArea, $"{area}") is { } talk)
                Saved.Home.DialogData.FinishedDialog.Add(talk.id);
        SceneFsm.mInstance.ClientInited = false;
    }
}
