/// <summary>
/// Lets what the player has earned fly to where it is kept. A flight only shows: whoever starts it has changed the wallet
/// or the board before. This part holds the effects that all flights share.
/// </summary>
public partial class FlyGameObjectManager : Manager<FlyGameObjectManager>
{
    /// <summary>Above every window, below the touch block.</summary>
    const int OverAllWindows = 900;

    const float NumberSeconds = 2;
    const float BetweenCoins = 0.15f;

    SceneObject? effectRoot;

    /// <summary>The parent of all that flies, in layout units from the centre.</summary>
    public SceneObject EffectRoot => effectRoot.Exists() ? effectRoot : effectRoot = MakeRoot();

    /// <summary>An object of a pool, at rest below a parent; null without such a pool.</summary>
    public static SceneObject? SpawnGameObject(SceneObject parent, string poolName)
    {
        if (ObjectPoolManager.Instance.Spawn(poolName) is not { } spawned)
            return null;
        spawned.ActiveSelf = false;
        spawned.SetParent(parent, Placing.Reset);
        spawned.ActiveSelf = true;
        return spawned;
    }

    /// <summary>Shows a pooled effect at a point of the world for so many seconds.</summary>
    public void PlayEffect(string poolName, Vector3 position, float delayTime = 0.5f)
    {
        if (SpawnGameObject(EffectRoot, poolName) is not { } effect)
            return;
        effect.Position = position;
        After(delayTime, () => ObjectPoolManager.Instance.DeSpawn(poolName, effect));
    }

    /// <summary>Something has arrived: a sound and a burst of stars. For who leaves, all arrives at once and without a sound.</summary>
    public void PlayHintStarsEffect(Vector3 position)
    {
        if (!SceneFsm.mInstance.HasSetOut)
            AudioManager.Instance.PlaySound(SoundId.Arrive);
        PlayEffect(ObjectPoolName.CommonHintStars, position);
    }

    /// <summary>Shows an amount that rises and fades, at a point of its parent or of <see cref="EffectRoot"/>.</summary>
    public SceneObject? PlayNumEffect(Vector3 localPosition, int num, SceneObject? parent = null)
    {
        if (SpawnGameObject(parent ?? EffectRoot, ObjectPoolName.CommonNum) is not { } shown)
            return null;
        shown.LocalPosition = localPosition;
        shown.Find("Root/UIAdd")!.Get<Label>()!.Text = num.ToString(CultureInfo.InvariantCulture);
        After(NumberSeconds, () => ObjectPoolManager.Instance.DeSpawn(ObjectPoolName.CommonNum, shown));
        return shown;
    }

    /// <summary>Something that the player has already, from a point of the world to the currency bar or into the reward box. Meanwhile he plays on.</summary>
    public void FlyReward(ResData reward, Vector3 from, float delay = 0) => After(delay, () =>
    {
        if (UserData.Instance.IsResource(reward.id))
            FlyCurrency(CurrencyGroupManager.Instance.currencyController, (UserData.ResourceId)reward.id, reward.count, new(from.X, from.Y), IntoBoxSeconds, showNum: true, showEffect: true, BetweenCoins);
        else
            FlyIntoRewardBox(reward.id, from);
    });

    static SceneObject MakeRoot()
    {
        var root = new SceneObject("Flights", Runtime.Current.Interface.Root) { Layer = Interface.Layer };
        root.MakeRect().Stretch();
        root.Add<Canvas>().Order = OverAllWindows;
        root.Add<Group>().BlocksTouches = false;
        return root;
    }
}
