namespace TMatch;

/// <summary>
/// Flies what the player gets to where it is counted. Whoever asks for a flight is called back exactly once, also when there
/// is nothing to fly, or when it is cut short.
/// </summary>
public sealed class FlySystem : Manager<FlySystem>
{
    const int MostIcons = 10;
    const float BetweenIcons = 0.15f, GrowSeconds = 0.3f, FlySeconds = 0.8f, BurstSeconds = 0.5f, NumberSeconds = 2, IconScale = 0.8f;

    const string CommonFlyItem = "TMatch/Prefabs/FlyItem", CommonNum = "TMatch/Prefabs/FlyNum";
    const string CommonHintStars = "TMatch/Particle/Prefabs/VFX_Hint_Stars_001", CommonTrail = "TMatch/Particle/Prefabs/VFX_Trail_0";

    /// <summary>Flights lie over the windows, and below what teaches the player.</summary>
    const int Order = GuideWidgets.Order - 1;

    readonly GameObjectPoolManager pool = new();
    readonly List<Tween> flying = [];
    SceneObject? root;

    /// <summary>Where helpers go on the landing: into the next level.</summary>
    public SceneObject? LevelButton { get; set; }

    /// <summary>Where things go that nothing counts.</summary>
    public SceneObject? CurrencyGroup { get; set; }

    SceneObject Root => root.Exists() ? root : root = MakeRoot();

    /// <summary>Flies icons of a thing, ten at most. Those that show it hear of it when the first one arrives.</summary>
    /// <param name="to">Where it is counted; without it, it arrives at once.</param>
    /// <param name="action">Called when the last one has arrived.</param>
    public void FlyItem(int itemId, int itemNum, Vector3 srcPos, SceneObject? to, Action? action = null, bool playCoinAudio = true)
    {
        var row = TMatchShopConfigManager.Instance.GetItem(itemId);
        var count = to.Exists() && row != null ? Math.Min(itemNum, MostIcons) : 0;
        if (count < 1)
        {
            if (row != null && itemNum > 0)
                Tell(row, isFirst: true);
            action?.Invoke();
            return;
        }
        if (playCoinAudio && CommonUtils.GetItemType(row!) == ItemType.TMCoin)
            AudioSysManager.Instance.PlaySound("Yx_Reward_fly");
        var destPos = TutorialMask.Middle(to!);
        for (var i = 0; i < count; i++)
        {
            var (isFirst, isLast) = (i == 0, i == count - 1);
            FlyObject(MakeIcon(row!), srcPos, destPos, showEffect: true, FlySeconds, i * BetweenIcons, () =>
            {
                PlayHintStarsEffect(destPos);
                Tell(row!, isFirst);
                if (isLast)
                    action?.Invoke();
            }, IconScale);
        }
    }

    /// <summary>Flies an object in a bend. It is gone afterwards.</summary>
    /// <param name="scale">The size to which it grows before it leaves.</param>
    public void FlyObject(SceneObject? flyObj, Vector3 srcPos, Vector3 destPos, bool showEffect, float time, float delayTime, Action? action = null, float scale = 1)
    {
        if (!flyObj.Exists())
        {
            action?.Invoke();
            return;
        }
        var start = new Vector3(srcPos.X + Chance.Range(-0.5f, 0.5f), srcPos.Y + Chance.Range(-0.2f, 0.2f), 0);
        var end = destPos with { Z = 0 };
        var dip = start + new Vector3(0.3f, -0.3f, 0);
        var away = end - dip;
        var turn = away.Length() > 1 ? dip + Vector3.Normalize(away) : end;
        (flyObj.Position, flyObj.LocalScale) = (start, Vector3.Zero);
        var trail = showEffect ? Spawn(CommonTrail, flyObj, Vector3.Zero) : null;
        var flight = new Sequence().ThenWait(delayTime).Then(flyObj.ScaleTo(scale, GrowSeconds)).Then(flyObj.MoveAlongWorld(Curve.Smooth(start, dip, turn, end), time).Ease(Ease.QuartIn));
        StartRoutine(Land(flight, flyObj, trail, action));
    }

    /// <summary>Lets all that flies arrive at once: the player wants to go on.</summary>
    public void CompleteAll()
    {
        foreach (var flight in flying.ToArray())
            flight.Complete();
    }

    /// <summary>Stars where something arrived.</summary>
    public void PlayHintStarsEffect(Vector3 position)
    {
        if (Spawn(CommonHintStars, Root, Root.PointToLocal(position)) is { } burst)
            After(BurstSeconds, () => pool.RecycleGameObject(burst));
    }

    /// <summary>A number that rises and is gone.</summary>
    public SceneObject? PlayNumEffect(Vector3 localPosition, int num)
    {
        if (Spawn(CommonNum, Root, localPosition) is not { } number)
            return null;
        number.Find("Root/UIAdd")?.GetOrAdd<LocalizeText>().SetText(num.ToString(CultureInfo.InvariantCulture));
        After(NumberSeconds, () => pool.RecycleGameObject(number));
        return number;
    }

    /// <summary>Where a thing is counted on the landing.</summary>
    public SceneObject? GetTargetTransform(int itemId) => CounterOf(itemId) ?? LevelButton;

    /// <summary>Where a thing is counted that was bought, on the landing or in a level.</summary>
    public SceneObject? GetShopTargetTransform(int itemId) => CounterOf(itemId) ?? TypeOf(itemId) switch
    {
        ItemType.TMMagnet => UITMatchMainController.GetMagentTopView,
        ItemType.TMBroom => UITMatchMainController.GetBroomTopView,
        ItemType.TMWindmill => UITMatchMainController.GetWindmillTopView,
        ItemType.TMFrozen => UITMatchMainController.GetFozenTopView,
        _ => null,
    } ?? CurrencyGroup;

    static SceneObject? CounterOf(int itemId) => TypeOf(itemId) switch
    {
        ItemType.TMCoin => CoinNum.GetTopView,
        ItemType.TMStar => StarsNum.GetTopView,
        ItemType.TMEnergy or ItemType.TMEnergyInfinity => LifeNumber.GetTopView,
        _ => null,
    };

    static ItemType TypeOf(int itemId) => TMatchShopConfigManager.Instance.GetItem(itemId) is { } row ? CommonUtils.GetItemType(row) : ItemType.None;

    /// <summary>However the flight ends, whoever waits for it goes on.</summary>
    IEnumerator Land(Tween flight, SceneObject flyObj, SceneObject? trail, Action? action)
    {
        flying.Add(flight);
        yield return flight;
        flying.Remove(flight);
        pool.RecycleGameObject(trail);
        if (flyObj.Exists())
            flyObj.Destroy();
        action?.Invoke();
    }

    /// <summary>Tells those that show the thing that one more of it is there.</summary>
    static void Tell(ItemConfig row, bool isFirst)
    {
        var type = CommonUtils.GetItemType(row);
        if (isFirst)
        {
            if (CommonUtils.GetResouceId(row) is not ResourceId.None and var id)
                EventDispatcher.Instance.DispatchEvent(new ResChangeEvent(id, ResHostUI.None, 0));
            EventDispatcher.Instance.DispatchEvent(new GameItemChangeEvent(row.id));
        }
        if (type is ItemType.TMCoin or ItemType.TMEnergy or ItemType.TMStar || type == ItemType.TMEnergyInfinity && isFirst)
            EventDispatcher.Instance.DispatchEvent(new CurrencyFlyAniEnd(type));
    }

    SceneObject? MakeIcon(ItemConfig row)
    {
        if (ResourcesManager.Instance.LoadResource<Template>(CommonFlyItem)?.Make(Root) is not { } icon)
            return null;
        icon.Find("Icon")!.Get<Image>()!.Sprite = CommonUtils.GetTMatchSprite(row.pic_res);
        icon.Find("InfiniteTag")!.ActiveSelf = CommonUtils.GetItemType(row) == ItemType.TMEnergyInfinity;
        return icon;
    }

    SceneObject? Spawn(string path, SceneObject parent, Vector3 localPosition)
    {
        if (pool.SpawnGameObject(path) is not { } thing)
            return null;
        CommonUtils.AddChildTo(parent, thing);
        thing.LocalPosition = localPosition with { Z = 0 };
        return thing;
    }

    static SceneObject MakeRoot()
    {
        var made = new SceneObject("Flights", UIRoot.Instance.mRoot) { Layer = Interface.Layer };
        made.MakeRect().Stretch();
        made.Add<Canvas>().Order = Order;
        return made;
    }
}
