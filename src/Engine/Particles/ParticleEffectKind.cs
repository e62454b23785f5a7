namespace Willowmend.Engine;

/// <summary>Keeps an effect; its sprites stay in their atlases.</summary>
sealed class ParticleEffectKind() : AssetKind<ParticleEffect>("effect")
{
    protected override void Write(AssetWriter to, ParticleEffect asset)
    {
        to.Write(asset.Loops);
        to.Write(asset.Emitters.Count);
        foreach (var emitter in asset.Emitters)
            Write(to, emitter);
    }

    protected override ParticleEffect ReadAsset(AssetReader from)
    {
        var loops = from.ReadBoolean();
        return new(from.ReadMany(() => ReadEmitter(from))) { Loops = loops };
    }

    static void Write(AssetWriter to, Emitter emitter)
    {
        to.Write(emitter.Sprites.Count);
        foreach (var sprite in emitter.Sprites)
            ControllerKind.WriteSprite(to, sprite);
        to.Write(emitter.Delay);
        to.Write(emitter.Burst);
        to.Write(emitter.Rate);
        to.Write(emitter.Trail);
        to.Write(emitter.Lasts);
        to.Write((byte)emitter.Shape);
        to.Write(emitter.Extent);
        Write(to, emitter.Life);
        Write(to, emitter.Speed);
        to.Write(emitter.Direction != null);
        if (emitter.Direction is { } direction)
            Write(to, direction);
        to.Write(emitter.Gravity);
        to.Write(emitter.Drag);
        Write(to, emitter.Size);
        Write(to, emitter.Angle);
        Write(to, emitter.Spin);
        to.Write(emitter.FollowsWay);
        Write(to, emitter.Tumble);
        to.Write(emitter.Tints.Count);
        foreach (var tint in emitter.Tints)
            to.Write(tint.Vector);
        to.Write(emitter.IsLight);
        to.Write(emitter.StaysBehind);
        ControllerKind.WriteKeys(to, emitter.ColorOverLife);
        ControllerKind.WriteKeys(to, emitter.SizeOverLife);
    }

    static Emitter ReadEmitter(AssetReader from) => new()
    {
        Sprites = from.ReadMany(() => ControllerKind.ReadSprite(from)),
        Delay = from.ReadSingle(),
        Burst = from.ReadInt32(),
        Rate = from.ReadSingle(),
        Trail = from.ReadSingle(),
        Lasts = from.ReadSingle(),
        Shape = (EmitterShape)from.ReadByte(),
        Extent = from.ReadVector2(),
        Life = ReadSpread(from),
        Speed = ReadSpread(from),
        Direction = from.ReadBoolean() ? ReadSpread(from) : null,
        Gravity = from.ReadSingle(),
        Drag = from.ReadSingle(),
        Size = ReadSpread(from),
        Angle = ReadSpread(from),
        Spin = ReadSpread(from),
        FollowsWay = from.ReadBoolean(),
        Tumble = ReadSpread(from),
        Tints = from.ReadMany(() => from.ReadVector4() is var tint ? new Color(tint.X, tint.Y, tint.Z, tint.W) : default),
        IsLight = from.ReadBoolean(),
        StaysBehind = from.ReadBoolean(),
        ColorOverLife = ControllerKind.ReadKeys(from),
        SizeOverLife = ControllerKind.ReadKeys(from),
    };

    static void Write(AssetWriter to, Spread spread)
    {
        to.Write(spread.Least);
        to.Write(spread.Most);
    }

    static Spread ReadSpread(AssetReader from) => new(from.ReadSingle(), from.ReadSingle());
}
