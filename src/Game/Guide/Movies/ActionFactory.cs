namespace StoryMovie;

/// <summary>Knows which class does what a row asks for.</summary>
public static class ActionFactory
{
    /// <summary>The action of a row; null for a kind that nobody knows.</summary>
    public static ActionBase? CreateAction(TableStoryMovie row) => row.actionType switch
    {
        0 => new Action_None(row),
        1 => new Action_PlayAnim(row),
        2 => new Action_Move(row),
        3 => new Action_Show(row),
        4 => new Action_PreView(row),
        5 => new Action_EndPreView(row),
        6 => new Action_AddReward(row),
        7 => new Action_AddTask(row),
        8 => new Action_ShowBubble(row),
        9 => new Action_CameraScale(row),
        10 => new Action_SetActive(row),
        11 => new Action_PlayVideo(row),
        _ => null,
    };
}
