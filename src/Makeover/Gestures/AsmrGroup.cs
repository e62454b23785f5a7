namespace MiniGame;

/// <summary>How the player does a step.</summary>
public enum AsmrActionType { Click = 1, Drag, Swipe_Single, Swipe_Double, LongPress_Double }

/// <summary>Steps that belong together.</summary>
public sealed class AsmrGroup
{
    static MakeoverConfigManager Tables => MakeoverConfigManager.Instance;

    public AsmrGroup(int id)
    {
        Config = Tables.groupList.FirstOrDefault(row => row.id == id) ?? throw new InvalidDataException($"the table \"asmrgroup\" has no row {id}.");
        Steps = [.. Config.stepIds.Select(static step => new AsmrStep(
            Tables.stepNewList.FirstOrDefault(row => row.id == step) ?? throw new InvalidDataException($"the table \"asmrstepnew\" has no row {step}.")))];
        if (Steps.Count == 0)
            throw new InvalidDataException($"the group {id} has no steps.");
    }

    public TableAsmrGroup Config { get; }
    public IReadOnlyList<AsmrStep> Steps { get; }

    /// <summary>What comes next; null when all is done.</summary>
    public AsmrStep? Next => Steps.FirstOrDefault(static step => !step.Finish);
}

/// <summary>One movement of the hand.</summary>
public sealed class AsmrStep(TableAsmrStepNew config)
{
    public TableAsmrStepNew Config => config;
    public AsmrActionType Action => (AsmrActionType)config.actionType;

    public bool Finish { get; set; }
}
