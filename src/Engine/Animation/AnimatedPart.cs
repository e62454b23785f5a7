using System.Numerics;

namespace Willowmend.Engine;

/// <summary>
/// One part that clips move. It remembers how the part rests, so that the same clip fits parts of any place, size and
/// colour, and lets go of whatever the playing clip does not touch.
/// </summary>
sealed class AnimatedPart(SceneObject thing)
{
    const int Kinds = (int)TrackKind.Show + 1;

    static readonly Vector4[] neutral = [Vector4.Zero, Vector4.Zero, Vector4.One, Vector4.One, Vector4.One, Vector4.One];

    readonly Vector4[] wanted = [.. neutral];
    readonly Vector4[] shown = [.. neutral];
    readonly Vector4[] blended = [.. neutral];
    uint isWanted, isShown, isBlended, hasRest;

    // Clips count in canvas units, of which the open world has a hundred to one of its own.
    readonly float unit = thing.GetAbove<Canvas>() == null ? 1 / Sprite.UnitsPerWorldUnit : 1;
    Vector3 restPlace, shownPlace;
    Quaternion restRotation, shownRotation;
    Vector3 restScale;
    Fader? fader;
    ITinted? tinted;
    Color restColor;
    ISpriteHolder? holder;
    Sprite? restSprite;
    Sprite? wantedSprite;
    Playback? acting;
    string? act;

    internal void Clear() => (isWanted, wantedSprite) = (0, null);

    internal void Set(Track track, Playback playback)
    {
        var value = track.At(playback.Time);
        if (track.Kind == TrackKind.Sprite)
            wantedSprite = track.Sprites[(int)value.X];
        else if (track.Kind == TrackKind.Act)
            Act(track.Acts[(int)value.X], playback);
        else
        {
            wanted[(int)track.Kind] = value;
            isWanted |= 1u << (int)track.Kind;
        }
    }

    /// <summary>Takes what is shown now as the start of a blend.</summary>
    internal void BeginBlend()
    {
        shown.CopyTo(blended, 0);
        isBlended = isShown;
    }

    /// <summary>Shows what the clips want, mixed with the blend's start (0) up to the clips alone (1).</summary>
    internal void Show(float blend)
    {
        if (thing.IsGone)
            return;
        if (blend >= 1)
            isBlended = 0;
        var now = isWanted | isBlended;
        for (var i = 0; i < Kinds; i++)
        {
            if (((now | isShown) >> i & 1) == 0)
                continue;
            var value = (isWanted >> i & 1) != 0 ? wanted[i] : neutral[i];
            if (blend < 1)
                value = Vector4.Lerp(blended[i], value, blend);
            shown[i] = value;
            Show((TrackKind)i, value, isLast: (now >> i & 1) == 0);
        }
        isShown = now;
        if (wantedSprite != null || holder != null)
            ShowSprite();
    }

    void ShowSprite()
    {
        if (holder == null && (holder = thing.Get<ISpriteHolder>()) != null)
            restSprite = holder.Sprite;
        if (holder == null)
            return;
        holder.Sprite = wantedSprite ?? restSprite;
        if (wantedSprite == null)
            holder = null;
    }

    /// <summary>Lets the part's puppet begin a clip of its own, once for each playing.</summary>
    void Act(string name, Playback playback)
    {
        if (acting == playback && act == name)
            return;
        (acting, act) = (playback, name);
        thing.Get<Puppet>()?.Play(name, playback.Loops);
    }

    void Show(TrackKind kind, Vector4 value, bool isLast)
    {
        switch (kind)
        {
            case TrackKind.Move:
                Move(value.AsVector3());
                break;
            case TrackKind.Turn:
                Turn(value.AsVector3());
                break;
            case TrackKind.Scale:
                if (IsFirst(kind))
                    restScale = OrOne(thing.LocalScale);
                thing.LocalScale = restScale * value.AsVector3();
                break;
            case TrackKind.Tint:
                if (IsFirst(kind) && (tinted = thing.Get<ITinted>()) != null)
                    restColor = tinted.Color;
                if (tinted != null)
                    tinted.Color = new(restColor.R * value.X, restColor.G * value.Y, restColor.B * value.Z, tinted.Color.A);
                break;
            case TrackKind.Fade:
                (fader ??= new(thing)).Alpha = value.X;
                break;
            case TrackKind.Show when !isLast:
                thing.ActiveSelf = value.X > 0;
                break;
        }
    }

    /// <summary>If the part is not where the clip left it, somebody moved it, and there it rests now.</summary>
    void Move(Vector3 by)
    {
        var rect = thing.Rect;
        var place = rect == null ? thing.LocalPosition : new(rect.AnchoredPosition, thing.LocalPosition.Z);
        if (IsFirst(TrackKind.Move) || Vector3.DistanceSquared(place, shownPlace) > 1e-6f * unit * unit)
            restPlace = place;
        shownPlace = restPlace + by * unit;
        if (rect == null)
        {
            thing.LocalPosition = shownPlace;
            return;
        }
        if (by.Z != 0 || place.Z != shownPlace.Z)
            thing.LocalPosition = thing.LocalPosition with { Z = shownPlace.Z };
        rect.AnchoredPosition = new(shownPlace.X, shownPlace.Y);
    }

    void Turn(Vector3 by)
    {
        if (IsFirst(TrackKind.Turn) || thing.LocalRotation != shownRotation)
            restRotation = thing.LocalRotation;
        thing.LocalRotation = shownRotation = restRotation * Angles.ToRotation(by);
    }

    bool IsFirst(TrackKind kind)
    {
        var bit = 1u << (int)kind;
        var isFirst = (hasRest & bit) == 0;
        hasRest |= bit;
        return isFirst;
    }

    /// <summary>What was hidden by a scale of 0 rests at 1.</summary>
    static Vector3 OrOne(Vector3 scale) => new(OrOne(scale.X), OrOne(scale.Y), OrOne(scale.Z));

    static float OrOne(float value) => value == 0 ? 1 : value;
}
