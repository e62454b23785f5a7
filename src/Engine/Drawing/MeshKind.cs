using System.Numerics;

namespace Willowmend.Engine;

/// <summary>Keeps the corners of a mesh.</summary>
sealed class MeshKind() : AssetKind<Mesh>("mesh")
{
    protected override void Write(AssetWriter to, Mesh asset)
    {
        to.Write(asset.Corners.Length);
        foreach (ref readonly var corner in asset.Corners)
        {
            foreach (var number in (ReadOnlySpan<float>)[corner.Position.X, corner.Position.Y, corner.Position.Z, corner.Facing.X, corner.Facing.Y, corner.Facing.Z, corner.Uv.X, corner.Uv.Y])
                to.Write(number);
            foreach (var part in (ReadOnlySpan<float>)[corner.Body.R, corner.Body.G, corner.Body.B, corner.Body.A])
                to.Write((byte)(part * 255 + 0.5f));
        }
    }

    protected override Mesh ReadAsset(AssetReader from)
    {
        var corners = new MeshCorner[from.ReadCount()];
        for (var i = 0; i < corners.Length; i++)
            corners[i] = new(ReadVector(from), ReadVector(from), new(from.ReadSingle(), from.ReadSingle()), new(Part(from), Part(from), Part(from), Part(from)));
        return new(from.Path.ToString(), corners);
    }

    static Vector3 ReadVector(AssetReader from) => new(from.ReadSingle(), from.ReadSingle(), from.ReadSingle());
    static float Part(AssetReader from) => from.ReadByte() / 255f;
}
