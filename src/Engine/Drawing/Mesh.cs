using System.Numerics;
using System.Runtime.InteropServices;

namespace Quarnel.Engine;

/// <summary>One corner of a painted model, as the graphics card takes it.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct Corner
{
    public Vector3 Place, Normal;
    public Vector4 Colour;      // with contact shade
    public Vector4 Surface;     // metal, gloss, glow, team
    public Vector4 Bones;       // two bones, weight of the first, lamplight
}

/// <summary>A painted model. Its triangles run counter-clockwise as their viewer sees them.</summary>
public sealed class Mesh(Corner[] corners, ushort[] indices) : Asset
{
    Bounds? m_bounds;

    public Corner[] Corners { get; } = corners;
    public ushort[] Indices { get; } = indices;
    public Bounds Bounds => Motion.OrNone()?.Bounds ?? (m_bounds ??= Measure());

    /// <summary>Names of the bones that corners point to, in order; empty for what does not bend.</summary>
    public string[] Bones { get; set; } = [];

    /// <summary>Movements for this mesh's corners, when it is drawn by <see cref="Shader.BAKED"/>.</summary>
    public BakedMotion? Motion { get; set; }

    /// <summary>A plainer model, drawn instead where this one would stand less than <see cref="LighterBelow"/> pixels tall.</summary>
    public Mesh? Lighter { get; set; }
    public float LighterBelow { get; set; }

    internal TriangleTree Triangles => field ??= new(this);


    Bounds Measure()
    {
        var box = Bounds.None;
        foreach (var corner in Corners) box = box.With(corner.Place);
        return box;
    }
}
