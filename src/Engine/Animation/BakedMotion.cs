using System.Numerics;
using System.Runtime.InteropServices;

namespace Quarnel.Engine;

/// <summary>
/// All movements of a model on one timeline, baked corner by corner into a picture that the graphics card plays back.
/// A column is a corner, a row is a frame; what is wider than <see cref="WIDEST"/> goes on in a block of rows below.
/// A clip ends with the row of its last pose and the next one begins a row later, so that no clip blends into another.
/// </summary>
public sealed class BakedMotion : Asset
{
    public const int WIDEST = 4096;

    public BakedMotion(int corners, int frames, float frameRate, Bounds bounds, byte[]? texels = null)
    {
        Corners = corners;
        Frames = frames;
        FrameRate = frameRate;
        Bounds = bounds;
        var width = Math.Clamp(corners, 1, WIDEST);
        var height = (corners + width - 1) / width * frames;
        Texture = new(width, height, TextureFormat.Rgba16, texels ?? new byte[width * height * 8]) { Smooth = false, IsOnlyShown = texels is not null };
    }

    public int Corners { get; }
    public int Frames { get; }
    public float FrameRate { get; }

    /// <summary>Holds every corner of every frame; places are stored as 16-bit shares of it.</summary>
    public Bounds Bounds { get; }
    public Texture Texture { get; }

    /// <summary>What lies on the timeline, in its order.</summary>
    public BakedClip[] Clips { get; init; } = [];

    /// <summary>Bends the mesh by each frame's pose: three rows a bone, as <see cref="SkinRenderer.Pose"/> holds them.</summary>
    public static BakedMotion Bake(Mesh mesh, IReadOnlyList<Vector4[]> poses, float frameRate, params BakedClip[] clips)
    {
        var bounds = Bounds.None;
        foreach (var pose in poses) foreach (var corner in mesh.Corners) bounds = bounds.With(Skinning.Place(corner, pose));
        var baked = new BakedMotion(mesh.Corners.Length, poses.Count, frameRate, bounds) { Clips = clips };
        for (var frame = 0; frame < poses.Count; frame++)
            for (var i = 0; i < mesh.Corners.Length; i++)
                baked.Write(frame, i, Skinning.Place(mesh.Corners[i], poses[frame]), Skinning.Normal(mesh.Corners[i], poses[frame]));
        return baked;
    }

    public void Write(int frame, int corner, Vector3 place, Vector3 normal)
    {
        var share = Vector3.Clamp((place - Bounds.Low) / Vector3.Max(Bounds.Size, new(1e-6f)), Vector3.Zero, Vector3.One) * ushort.MaxValue;
        var texel = Texel(frame, corner);
        texel[0] = (ushort)MathF.Round(share.X);
        texel[1] = (ushort)MathF.Round(share.Y);
        texel[2] = (ushort)MathF.Round(share.Z);
        texel[3] = Octahedron.Pack(normal);
    }

    public (Vector3 Place, Vector3 Normal) Read(int frame, int corner)
    {
        var texel = Texel(frame, corner);
        return (Bounds.Low + new Vector3(texel[0], texel[1], texel[2]) / ushort.MaxValue * Bounds.Size, Octahedron.Unpack(texel[3]));
    }

    Span<ushort> Texel(int frame, int corner)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual((uint)frame, (uint)Frames);
        ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual((uint)corner, (uint)Corners);
        var at = (corner / Texture.Width * Frames + frame) * Texture.Width + corner % Texture.Width;
        return MemoryMarshal.Cast<byte, ushort>(Texture.Pixels.AsSpan()).Slice(at * 4, 4);
    }
}

/// <summary>A movement's part of a baked timeline, in seconds; its events count from its own begin.</summary>
public sealed record BakedClip(string Name, float Begin, float End, bool Loops, params ClipEvent[] Events);

/// <summary>A direction in 8 + 8 bits: the sphere unfolded onto a square.</summary>
public static class Octahedron
{
    public static ushort Pack(Vector3 normal)
    {
        var flat = normal / Math.Max(1e-6f, MathF.Abs(normal.X) + MathF.Abs(normal.Y) + MathF.Abs(normal.Z));
        var at = new Vector2(flat.X, flat.Y);
        if (flat.Z < 0) at = Fold(at);
        return (ushort)((int)MathF.Round((at.X + 1) * 127.5f) | (int)MathF.Round((at.Y + 1) * 127.5f) << 8);
    }

    public static Vector3 Unpack(ushort packed)
    {
        var at = new Vector2(packed & 255, packed >> 8) / 127.5f - Vector2.One;
        var depth = 1 - MathF.Abs(at.X) - MathF.Abs(at.Y);
        if (depth < 0) at = Fold(at);
        return Vector3.Normalize(new(at, depth));
    }

    static Vector2 Fold(Vector2 at) => new((1 - MathF.Abs(at.Y)) * (at.X < 0 ? -1 : 1), (1 - MathF.Abs(at.X)) * (at.Y < 0 ? -1 : 1));
}

/// <summary>Bends corners by a pose, as the graphics card does.</summary>
public static class Skinning
{
    public static Vector3 Place(in Corner corner, Vector4[] pose) => Blend(corner, pose, new(corner.Place, 1));
    public static Vector3 Normal(in Corner corner, Vector4[] pose) => Vector3.Normalize(Blend(corner, pose, new(corner.Normal, 0)));

    static Vector3 Blend(in Corner corner, Vector4[] pose, Vector4 what) =>
        Vector3.Lerp(By((int)corner.Bones.Y, pose, what), By((int)corner.Bones.X, pose, what), corner.Bones.Z);

    static Vector3 By(int bone, Vector4[] pose, Vector4 what) =>
        new(Vector4.Dot(pose[bone * 3], what), Vector4.Dot(pose[bone * 3 + 1], what), Vector4.Dot(pose[bone * 3 + 2], what));
}
