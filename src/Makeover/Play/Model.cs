using MiniGame;

namespace ASMR;

/// <summary>Plays one level of the tidying game at a time: a gesture level by its own rules, a timeline level by <see cref="ExcuteTimeLine"/>.</summary>
public partial class Model : Manager<Model>
{
    /// <summary>Before the village, and before all that a camera of it sees.</summary>
    const float Depth = -500;

    SceneObject? root;
    TableMoLevel? _currentLevelConfig;
    AsmrLevel? _asmrLevel;

    /// <summary>The gesture level that is played, or null.</summary>
    public AsmrLevel? Level => _asmrLevel;

    /// <summary>Begins a level at its first step. False, after a line in the log, when something of it is missing.</summary>
    public bool LoadLevel(TableMoLevel level)
    {
        ExitGame();
        try
        {
            _currentLevelConfig = level;
            Begin(level);
            return true;
        }
        catch (InvalidDataException error)
        {
            Log.Error($"The level {level.id} of the tidying game cannot be played: {error.Message}");
            ExitGame();
            return false;
        }
    }

    /// <summary>Takes the level away, with all that it plays.</summary>
    public void ExitGame()
    {
        StopTimeLine();
        StopSounds();
        _asmrLevel?.Release();
        root?.DestroyNow();
        (_asmrLevel, _level_obj, root, _currentLevelConfig) = (null, null, null, null);
    }

    /// <summary>Notes that the level is done, and pays for it the first time.</summary>
    public void FinishedLevel()
    {
        StopTimeLine();
        if (_currentLevelConfig != null)
            MakeoverModel.Instance.FinishLevel(_currentLevelConfig);
    }

    protected override void Updated()
    {
        _asmrLevel?.Update();
        // By the frame, so that figures and cameras move as smoothly as the screen shows them.
        _asmrLevel?.FixedUpdate(Time.Delta);
    }

    void Begin(TableMoLevel level)
    {
        var template = ResourcesManager.Instance.LoadResource<Template>(TemplateOf(level)) ?? throw new InvalidDataException($"there is no template \"{TemplateOf(level)}\".");
        root = new SceneObject("Makeover") { LocalPosition = new(0, 0, Depth) };
        if (level.newLevel)
            _asmrLevel = new(level, template, root);
        else
            BeginSteps(level, template.Make(root));
    }

    static string TemplateOf(TableMoLevel level) => $"Makeover/Levels/Level{level.levelId}/Prefabs/{level.resName}";
}
