namespace Decoration;

/// <summary>
/// The three who live in the village. They walk their rounds or stand where a table puts them for the place that the player
/// works on, and each does one thing at a time.
/// </summary>
public class PlayerManager : Manager<PlayerManager>
{
    public enum PlayerType { None = -1, Chief, Dog, Hero }

    /// <summary>Where they are when nothing is left to restore.</summary>
    const int ConfigWithoutPlace = 30;
    internal const float CrossTime = 0.1f;
    const float FadeSeconds = 0.5f;

    static readonly (PlayerType Type, string Path)[] templates =
    [
        (PlayerType.Chief, "Prefabs/PortraitSpine/NvZhu"),
        (PlayerType.Dog, "Prefabs/PortraitSpine/Dog"),
        (PlayerType.Hero, "Prefabs/PortraitSpine/NanZhu"),
    ];

    readonly Dictionary<PlayerType, HomeCharacter> characters = [];

    /// <summary>Makes the three, hidden, unless they are there.</summary>
    public void InitPlayers()
    {
        if (characters.Count > 0)
            return;
        foreach (var (type, path) in templates)
            if (ResourcesManager.Instance.LoadResource<Template>(path)?.Make(DecoSceneRoot.Instance.mRoot, Placing.Reset) is { } made)
            {
                made.ActiveSelf = false;
                characters[type] = new(type, made);
            }
    }

    /// <summary>Takes the three away.</summary>
    public void OnLoad()
    {
        foreach (var character in characters.Values)
        {
            character.Do(null);
            if (character.Object.Exists())
                character.Object.DestroyNow();
        }
        characters.Clear();
    }

    /// <summary>Puts them where the player should go on.</summary>
    public void UpdatePlayersState(bool isAnim) => UpdatePlayersState(DecoManager.Instance.CurrentWorld?.GetSuggestNode(), 0, isAnim);

    /// <summary>Puts them where they belong while the player works on a place. For a place that says nothing they stay.</summary>
    /// <param name="isAnim">They fade out and in again; otherwise they are there at once.</param>
    public void UpdatePlayersState(DecoNode? decoNode, float crossTime, bool isAnim)
    {
        var config = decoNode?.Config.npcConfigId ?? ConfigWithoutPlace;
        foreach (var (character, info) in InfosOf(config))
            character.Do(new PlayerStatusAutoFade(character, info, crossTime, isAnim ? FadeSeconds : 0));
    }

    /// <summary>Lets them help while a place is decorated, or be glad when it is.</summary>
    public void PlayAnimation(DecoNode decoNode, bool isDeco)
    {
        foreach (var (character, info) in InfosOf(decoNode.Config.npcConfigId))
        {
            var (clip, times) = isDeco ? (info.decoAnimName, info.playAnimNum) : (info.finishAnimName, 1);
            character.Do(new PlayerStatusPlayAnim(character, clip, times));
            Place(character, info, isDeco);
        }
    }

    /// <summary>The place is done: they go on with their day.</summary>
    public void SwitchPlayerStatusIdle(DecoNode decoNode)
    {
        foreach (var (character, info) in InfosOf(decoNode.Config.npcConfigId))
        {
            character.Do(new PlayerStatusIdle(character, CrossTime));
            Place(character, info, isDeco: false);
        }
    }

    /// <summary>Shows one of them, for a scene.</summary>
    public void AnimShowPlayer(PlayerType type, float animTime, bool isAnim)
    {
        if (characters.TryGetValue(type, out var character))
            character.Do(new PlayerStatusFade(character, isShow: true, isAnim ? animTime : 0));
    }

    /// <summary>Leaves one of them to somebody else, as a scene: he stays as he is.</summary>
    public void StopPlayerStatus(PlayerType type) => characters.GetValueOrDefault(type)?.Do(null);

    /// <summary>Takes them out of sight while the player is elsewhere. They go on with what they do.</summary>
    public void HidePlayer() => ShowAll(false);

    public void RecoverPlayer() => ShowAll(true);

    public SceneObject? GetPlayer(PlayerType type) => characters.GetValueOrDefault(type)?.Object;
    public Puppet? GetAnimator(PlayerType type) => characters.GetValueOrDefault(type)?.Puppet;

    /// <summary>Up to three numbers as a point; those that are missing are 0.</summary>
    internal static Vector3 GetVector3(float[] numbers) => new(numbers.ElementAtOrDefault(0), numbers.ElementAtOrDefault(1), numbers.ElementAtOrDefault(2));

    /// <summary>Puts one of them where he builds or stands afterwards. A row without such a point leaves him where he is.</summary>
    static void Place(HomeCharacter character, TableNpcInfo info, bool isDeco) => character.TurnUp(() =>
    {
        if (isDeco)
            character.GoTo(info.decoPosition, info.decoRotation);
        else if (info.finishPosition.Length > 0)
            character.GoTo(info.finishPosition, info.finishRotation);
        else if (info.position.Length > 0)
            character.GoHome(info);
    });

    IEnumerable<(HomeCharacter, TableNpcInfo)> InfosOf(int configId)
    {
        if (DecorationConfigManager.Instance.GetNpcConfig(configId) is not { } config)
            yield break;
        foreach (var (type, id) in new[] { (PlayerType.Chief, config.chiefInfoId), (PlayerType.Dog, config.dogInfoId), (PlayerType.Hero, config.heroInfoId) })
            if (characters.TryGetValue(type, out var character) && DecorationConfigManager.Instance.GetNpcInfo(id) is { } info)
                yield return (character, info);
    }

    void ShowAll(bool show)
    {
        foreach (var character in characters.Values)
        {
            character.Puppet.IsShown = show;
            character.Object.GetBelow<SpriteRenderer>(hidden: true)?.Enabled = show;
        }
    }
}
