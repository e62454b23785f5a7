/// <summary>Plays the clip of a figure that a number names, which clips and templates can set.</summary>
public class SkeletonAnimationChange : Component
{
    int lastAnimationIndex_Int = -1;

    [Field] public Puppet? m_skeletonImage { get; set; }
    [Field] public int AnimationIndex_Int { get; set; }
    [Field] public bool AnimationLoop_Bool { get; set; }

    public string PlayName { get; private set; } = "";

    protected override void Activated() => CheckAnimationChange(forcePlay: true);
    protected override void Updated() => CheckAnimationChange(forcePlay: false);

    /// <summary>A number without a clip changes nothing.</summary>
    void CheckAnimationChange(bool forcePlay)
    {
        if (!forcePlay && AnimationIndex_Int == lastAnimationIndex_Int
            || m_skeletonImage?.Rig?.Clips is not { } clips
            || AnimationIndex_Int < 0
            || AnimationIndex_Int >= clips.Count)
            return;
        if (forcePlay)
            m_skeletonImage.Clear(0);
        (PlayName, lastAnimationIndex_Int) = (clips[AnimationIndex_Int].Name, AnimationIndex_Int);
        m_skeletonImage.Play(PlayName, AnimationLoop_Bool);
    }
}
