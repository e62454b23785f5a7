namespace StoryMovie;

/// <summary>Shows how a place would look.</summary>
public sealed class Action_PreView(TableStoryMovie row) : ActionBase(row)
{
    protected override void Start()
    {
        if (DecoManager.Instance.FindNode((int)FirstNumber) is { Config.itemList: [var look, ..] } node)
            CoroutineManager.Instance.StartCoroutine(node.PreviewItem(look, playShowAnim: true, playHideAnim: true));
    }
}

/// <summary>Shows a place as it is again.</summary>
public sealed class Action_EndPreView(TableStoryMovie row) : ActionBase(row)
{
    protected override void Start() => DecoManager.Instance.FindNode((int)FirstNumber)?.EndPreview(playAnim: false);
}

/// <summary>Lays a present into the reward box, once, however often the scene begins.</summary>
public sealed class Action_AddReward(TableStoryMovie row) : ActionBase(row)
{
    /// <summary>Makes what the seal asks for.</summary>
    const int Snowman = 21102;

    protected override void Start()
    {
        if (Numbers is not [var thing, var amount, ..])
            throw new InvalidDataException($"\"{Config.actionParam}\" is no present such as \"21102,1\".");
        var given = Saved.Home.StoryMovieData.GivenPresents;
        if (given.Contains(Config.id))
            return;
        given.Add(Config.id);
        var (id, count) = ((int)thing, (int)amount);
        FlyGameObjectManager.Instance.FlyObject([new ResData(id, count)], null);
        GameBIManager.Instance.SendMergeEvent(new()
        {
            MergeEventType = id == Snowman ? MergeEventType.MergeChangeReasonSealBuildingGet : MergeEventType.MergeChangeReasonDolphinBuildingGet,
            itemAId = id,
            ItemALevel = count,
            isChange = true,
        });
        MergeManager.Instance.AddRewardItem(id, count, inFirst: true);
        EventDispatcher.Instance.DispatchEventImmediately(MergeEvent.MERGE_REWARD_REFRESH);
    }
}

/// <summary>Lets somebody order something, once.</summary>
public sealed class Action_AddTask(TableStoryMovie row) : ActionBase(row)
{
    protected override void Start()
    {
        if (TaskConfigManager.Instance.GetTableTaskConfig((int)FirstNumber) is { } task && !TaskModuleManager.Instance.IsCompleteTask(task.id)
            && !TaskModuleManager.Instance.CurTaskList.Any(order => order.OrgId == task.id) && TaskModuleManager.Instance.AddTask(task) is { } order)
            GameBIManager.Instance.SendGameEvent(GameEventType.GameEventAppearTask, $"{order.OrgId}_{order.Type}", "seal");
    }
}

/// <summary>The restoring of a place is over, and its buttons come back.</summary>
public sealed class Action_ShowBubble(TableStoryMovie row) : ActionBase(row)
{
    protected override void Start() => EventDispatcher.Instance.DispatchEventImmediately(new NodeLeft());
}

/// <summary>Plays a film over everything.</summary>
public sealed class Action_PlayVideo(TableStoryMovie row) : ActionBase(row)
{
    protected override void Start() => CGVideoManager.Instance.TryStartCG(null, AudioManager.Instance.ResumeAllMusic,
        ResourcesManager.Instance.LoadResource<Template>(Config.actionParam), CanSkip: false);

    protected override void Complete() => CGVideoManager.Instance.StopVideo();
}
