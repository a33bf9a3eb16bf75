using System.Runtime.InteropServices;

namespace Quarnel.Desktop;

/// <summary>One copy of a mesh, as the shader mesh.vert takes it.</summary>
[StructLayout(LayoutKind.Sequential)]
struct MeshCopy
{
    public Vector4 RowX, RowY, RowZ;    // where it stands
    public Vector4 Tone, Team;
    public Vector4 Look;                // brightness, desaturation, decay, cell of a sheet or grain of stone
    public Vector4 Motion;              // x: frame of the baked motion, or first texel of the pose

    public void Place(in Matrix4x4 m)
    {
        RowX = new(m.M11, m.M21, m.M31, m.M41);
        RowY = new(m.M12, m.M22, m.M32, m.M42);
        RowZ = new(m.M13, m.M23, m.M33, m.M43);
    }
}

/// <summary>The properties of a material, or of a renderer that overrides some, as the shaders take them.</summary>
struct SurfaceLook()
{
    public Vector4 Tone = Vector4.One, Team = Vector4.One;
    public float Brightness, Desaturation, Decay, Cell;
    float m_clipStart, m_clipEnd, m_clipOffset, m_clipSpeed = 1;

    public void Take(PropertyBlock block)
    {
        var ids = block.Ids;
        var values = block.Colours;
        for (var i = 0; i < ids.Length; i++)
            switch (ids[i])
            {
                case Property.COLOUR: Tone = values[i]; break;
                case Property.TINT or Property.DYE: Team = values[i]; break;
                case Property.BRIGHTNESS: Brightness = values[i].X; break;
                case Property.DESATURATION: Desaturation = values[i].X; break;
                case Property.DECAY: Decay = values[i].X; break;
                case Property.FRAME or Property.DETAIL: Cell = values[i].X; break;
                case Property.CLIP_START: m_clipStart = values[i].X; break;
                case Property.CLIP_END: m_clipEnd = values[i].X; break;
                case Property.CLIP_OFFSET: m_clipOffset = values[i].X; break;
                case Property.CLIP_SPEED: m_clipSpeed = values[i].X; break;
            }
    }

    /// <summary>Where the playing clip stands on the baked timeline.</summary>
    public readonly float ClipTime(double sinceLevel)
    {
        var length = m_clipEnd - m_clipStart;
        if (length <= 0) return m_clipStart;
        var at = (m_clipOffset + sinceLevel * m_clipSpeed) % length;
        return m_clipStart + (float)(at < 0 ? at + length : at);
    }

    public readonly void Write(ref MeshCopy copy)
    {
        copy.Tone = Tone;
        copy.Team = Team;
        copy.Look = new(Brightness, Desaturation, Decay, Cell);
    }
}
