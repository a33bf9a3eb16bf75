using System.Numerics;
using System.Runtime.InteropServices;

namespace Quarnel.Engine;

/// <summary>Something that cameras see. It is data only; the window draws it.</summary>
public abstract class Renderer : Component
{
    sealed class Listed { public readonly List<Renderer> All = []; }

    Material? m_own;
    PropertyBlock? m_block;
    int m_place, m_seenIn = -2;

    /// <summary>Live ones, in no order.</summary>
    public static ReadOnlySpan<Renderer> All => CollectionsMarshal.AsSpan(World.State<Listed>().All);

    public Material?[] Shared { get; set; } = [null];
    public bool CastsShadow { get; set; } = true;
    public int Order { get; set; }      // among transparent ones at the same depth

    /// <summary>Which of the <see cref="Lighting.Lightmaps"/> is its own; -1 for none. Kept as data: the window takes baked light from the corners.</summary>
    public int LightmapIndex { get; set; } = -1;
    public Vector4 LightmapScaleOffset { get; set; }

    /// <summary>This renderer's private copy, made at first use. Whoever asks for it destroys it.</summary>
    public Material? OwnMaterial
    {
        get
        {
            if (Shared.FirstOrDefault().OrNone() is not { } shared) return null;
            if (shared == m_own) return shared;
            m_own = new Material(shared) { Name = shared.Name + " (Instance)" };
            Shared[0] = m_own;
            return m_own;
        }
    }

    public bool Owns(Material? material) => material != null && material == m_own;

    public abstract Bounds LocalBounds { get; }
    public virtual Bounds Bounds => LocalBounds.Through(Node.ToWorld);

    /// <summary>A camera saw it or its shadow in this frame or the last one. Without a window nothing is seen.</summary>
    public bool IsSeen => m_seenIn >= Clock.Frame - 1;

    public void MarkSeen() => m_seenIn = Clock.Frame;

    /// <summary>What the window reads; null when nothing was written.</summary>
    public PropertyBlock? Block => m_block;

    public void Read(PropertyBlock into)
    {
        if (m_block is null) into.Clear();
        else into.CopyFrom(m_block);
    }

    public void Write(PropertyBlock from) => (m_block ??= new()).CopyFrom(from);

    protected internal override void OnEnabled()
    {
        var all = World.State<Listed>().All;
        m_place = all.Count;
        all.Add(this);
    }

    protected internal override void OnDisabled()
    {
        var all = World.State<Listed>().All;
        all[m_place] = all[^1];
        all[m_place].m_place = m_place;
        all.RemoveAt(all.Count - 1);
    }
}

/// <summary>Draws a mesh where its node stands.</summary>
public sealed class MeshRenderer : Renderer
{
    public Mesh? Mesh { get; set; }
    public override Bounds LocalBounds => Mesh.OrNone()?.Bounds ?? Bounds.None;
}

/// <summary>Draws a mesh bent by bones.</summary>
public sealed class SkinRenderer : Renderer
{
    public Mesh? Mesh { get; set; }

    /// <summary>Three rows for each bone, from the mesh's rest to its pose. Animators write them.</summary>
    public Vector4[] Pose { get; set; } = [];

    /// <summary>From 0 to 100 for each blend shape. Kept as data for those who follow it; the window bends by bones alone.</summary>
    public float[] BlendWeights { get; set; } = [];

    public float BlendWeight(int shape) => (uint)shape < (uint)BlendWeights.Length ? BlendWeights[shape] : 0;

    public override Bounds LocalBounds => Mesh.OrNone()?.Bounds ?? Bounds.None;
}

/// <summary>A picture that faces the camera: a particle, a flash.</summary>
public struct Billboard
{
    public Vector3 Place;
    public float Turn;          // radians
    public Vector2 Size;
    public Vector2 Cell;        // column and row in the material's sheet
    public Vector4 Colour;      // premultiplied; alpha 0 adds light
    public Vector3 Along;       // where its upper edge points while it faces the camera; 0: as Turn says
    public float Lies;          // 1: flat on the ground, facing up
}

/// <summary>Draws many small pictures at once.</summary>
public abstract class BillboardRenderer : Renderer
{
    public abstract ReadOnlySpan<Billboard> Billboards { get; }
}

public struct RibbonPoint
{
    public Vector3 Place;
    public float Width;
    public Vector4 Colour;
}

/// <summary>Draws a band through points, turned towards the camera: trails, paths, beams.</summary>
public abstract class RibbonRenderer : Renderer
{
    public abstract ReadOnlySpan<RibbonPoint> Points { get; }
}
