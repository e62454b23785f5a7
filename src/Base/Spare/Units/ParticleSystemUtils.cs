/*
 * Turns each Play or Stop, for one effect or a sequence, into a call of Each, which skips missing
 * effects and picks either the effect alone or the search below its object.
 */
namespace Framework.Wrapper;

/// <summary>Starts and stops effects, alone or with those below them. What has flown already goes on.</summary>
public static class ParticleSystemUtils
{
    public static void Play(Particles? ps, bool withChildren) => Each(ps, withChildren, static effect => effect.Play());
    public static void Stop(Particles? ps, bool withChildren) => Each(ps, withChildren, static effect => effect.Stop());

    public static void Play(IEnumerable<Particles>? pss, bool withChildren)
    {
        // A null sequence counts as empty. With children, an effect listed together with its
        // parent is played twice.
        foreach (var effect in pss ?? [])
            Play(effect, withChildren);
    }

    public static void Stop(IEnumerable<Particles>? pss, bool withChildren)
    {
        foreach (var effect in pss ?? [])
            Stop(effect, withChildren);
    }

    static void Each(Particles? ps, bool withChildren, Action<Particles> action)
    {
        // Covers null too, so callers may pass effects that are already gone.
        if (!ps.Exists())
            return;
        if (withChildren)
            ps.Object.GetAllBelow<Particles>(hidden: true).ForEach(action);
        else
            action(ps);
    }
}
