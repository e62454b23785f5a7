public static partial class CommonUtils
{
    const float OpenSeconds = 0.16f;

    /// <summary>Plays a clip from its start and calls back after it, also when it is cut short. Without an animator nobody is called.</summary>
    /// <param name="endAnimName">What plays on afterwards.</param>
    public static void PlayAnimation(Animator? animator, string playAnimName, string? endAnimName = null, Action? onEnd = null)
    {
        if (animator != null)
            Play(animator, playAnimName, endAnimName, onEnd).WrapErrors();
    }

    /// <summary>Lets a thing pop up.</summary>
    public static void TweenOpen(SceneObject thing)
    {
        thing.KillTweens();
        thing.LocalScale = new(0);
        new Sequence().Then(thing.ScaleTo(1.1f, OpenSeconds)).Then(thing.ScaleTo(1, OpenSeconds / 2));
    }

    static async Task Play(Animator animator, string playAnimName, string? endAnimName, Action? onEnd)
    {
        if (animator.Has(playAnimName))
            await animator.Play(playAnimName);
        if (!string.IsNullOrEmpty(endAnimName) && animator.Exists())
            _ = animator.Play(endAnimName);
        onEnd?.Invoke();
    }
}
