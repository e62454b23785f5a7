/// <summary>The large parts of the village's screen that come and go.</summary>
public enum AnimKey { Main_Bottom, Main_Group, Main_ResBar, Der_Select, Der_BuyNode, Der_Lockode }

/// <summary>One part: how it moves, and whether it was last asked to be there.</summary>
public class AnimStruct(SceneObject part, bool isAnimator, float moveTime, float? hiddenHeight)
{
    public SceneObject animGameObj { get; } = part;
    public Animator? animator { get; } = isAnimator ? part.Get<Animator>() : null;
    public bool isAnimator { get; } = isAnimator;
    public float moveTime { get; } = moveTime;
    public Ease ease { get; set; } = Ease.Linear;
    public Vector2 initPositon { get; } = part.MakeRect().AnchoredPosition;
    public Vector2 endPosition => initPositon with { Y = hiddenHeight ?? initPositon.Y };
    public bool isShow { get; set; } = true;
}

/// <summary>Brings the large parts of the village's screen in and out.</summary>
public class AnimControlManager : Manager<AnimControlManager>
{
    readonly Dictionary<AnimKey, AnimStruct> animControlDatas = [];

    /// <summary>Registers a part where it stands now. A part that is registered already stays as it is.</summary>
    /// <param name="isAnimator">It comes and goes by its clips "appear" and "disappear", not by sliding.</param>
    public AnimStruct? InitAnimControl(AnimKey animKey, SceneObject? animObj, bool isAnimator, float moveTime = 0.3f)
    {
        if (animObj == null)
            return null;
        if (animControlDatas.TryGetValue(animKey, out var known) && known.animGameObj.Exists())
            return known;
        return animControlDatas[animKey] = new(animObj, isAnimator, moveTime, HiddenHeight(animKey));
    }

    /// <summary>Asks for a part, or sends it away. Calls back when it has arrived; at once if there is nothing to do. A slide that another request cuts short never calls back.</summary>
    /// <param name="isImmediately">Does not slide. Animated parts take their time all the same.</param>
    public void AnimShow(AnimKey animKey, bool isShow, bool isImmediately = false, Action? endCall = null)
    {
        if (!animControlDatas.TryGetValue(animKey, out var part) || !part.animGameObj.Exists() || part.isShow == isShow)
        {
            endCall?.Invoke();
            return;
        }
        part.isShow = isShow;
        part.animGameObj.KillTweens();
        if (part.isAnimator)
            Play(part, endCall);
        else
            Slide(part, isImmediately, endCall);
    }

    /// <summary>Whether the part was last asked to be there; it may still be on its way.</summary>
    public bool IsShow(AnimKey animKey) => animControlDatas.TryGetValue(animKey, out var part) && part.isShow;

    public void RemoveAnim(AnimKey animKey) => animControlDatas.Remove(animKey);

    /// <summary>Forgets all parts.</summary>
    public void Destory() => animControlDatas.Clear();

    /// <summary>Where a sliding part hides, measured like its place; null for those that do not slide.</summary>
    static float? HiddenHeight(AnimKey key) => key switch
    {
        AnimKey.Main_Bottom or AnimKey.Der_Select => -440,
        AnimKey.Der_BuyNode or AnimKey.Der_Lockode => -280,
        _ => null,
    };

    static void Play(AnimStruct part, Action? endCall)
    {
        if (part.animator == null)
        {
            endCall?.Invoke();
            return;
        }
        if (!part.isShow)
            AudioManager.Instance.PlaySound(UISoundConst.OpenOrClose);
        CommonUtils.PlayAnimation(part.animator, part.isShow ? UIAnimationConst.Appear : UIAnimationConst.DisAppear, onEnd: endCall);
    }

    static void Slide(AnimStruct part, bool isImmediately, Action? endCall)
    {
        var target = part.isShow ? part.initPositon : part.endPosition;
        if (isImmediately)
        {
            part.animGameObj.Rect!.AnchoredPosition = target;
            endCall?.Invoke();
            return;
        }
        var slide = part.animGameObj.MoveAnchoredTo(target, part.moveTime).Ease(part.ease);
        if (endCall != null)
            slide.WhenDone(endCall);
    }
}
