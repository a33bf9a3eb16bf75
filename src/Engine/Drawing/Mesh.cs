using System.Numerics;
using System.Runtime.InteropServices;

namespace Quarnel.Engine;

/// <summary>One corner of a painted model, packed as the graphics card takes it: a town has three quarters of a million.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct Corner
{
    public Vector3 Place;
    PackedDirection m_normal;
    PackedShares m_colour, m_surface;
    PackedNumbers m_bones;

    public Vector3 Normal { readonly get => m_normal.Vector; set => m_normal = new(value); }

    /// <summary>Shares of 1, with contact shade.</summary>
    public Vector4 Colour { readonly get => m_colour.Vector; set => m_colour = new(value); }

    /// <summary>Shares of 1: metal, gloss, glow, team; or a place in a picture.</summary>
    public Vector4 Surface { readonly get => m_surface.Vector; set => m_surface = new(value); }

    /// <summary>Two bones, weight of the first, lamplight.</summary>
    public Vector4 Bones { readonly get => m_bones.Vector; set => m_bones = new(value); }
}

/// <summary>A painted model. Its triangles run counter-clockwise as their viewer sees them.</summary>
public sealed class Mesh(Corner[] corners, ushort[] indices) : Asset
{
    readonly Numbers<Corner> m_corners = new(corners);
    Bounds? m_bounds;

    public Corner[] Corners => m_corners.All!;
    public int CornerCount { get; } = corners.Length;
    public ushort[] Indices { get; } = indices;
    public Bounds Bounds => Motion.OrNone()?.Bounds ?? (m_bounds ??= Measure());

    /// <summary>Names of the bones that corners point to, in order; empty for what does not bend.</summary>
    public string[] Bones { get; set; } = [];

    /// <summary>Movements for this mesh's corners, when it is drawn by <see cref="Shader.BAKED"/>.</summary>
    public BakedMotion? Motion { get; set; }

    /// <summary>A plainer model, drawn instead where this one would stand less than <see cref="LighterBelow"/> pixels tall.</summary>
    public Mesh? Lighter { get; set; }
    public float LighterBelow { get; set; }

    /// <summary>Hardly anybody reads the corners: once they are on the graphics card, the window lets go of them.</summary>
    public bool IsOnlyShown { get; init; }

    internal TriangleTree Triangles => field ??= new(this);

    /// <summary>Called by a window that can read the corners back.</summary>
    public void LetGo(Func<Corner[]> readBack)
    {
        _ = Bounds;      // measured as long as that is cheap
        m_corners.LetGo(readBack);
    }

    Bounds Measure()
    {
        var box = Bounds.None;
        foreach (var corner in Corners) box = box.With(corner.Place);
        return box;
    }
}
