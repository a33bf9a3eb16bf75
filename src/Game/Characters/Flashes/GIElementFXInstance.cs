namespace Quarnel;

public sealed class SpriteSheetInfo
{
    public int tileX = 4, tileY = 4, frame = 16;
    /// <summary>Seconds for one pass.</summary>
    public float time = 1;
}

/// <summary>A flash for shaders that are told a rectangle of the sheet instead of a frame's number.</summary>
public sealed class GIElementFXInstance
{
    public Vector3 position;

    SpriteSheetInfo m_info = new();
    float m_beginTime;

    public void Begin(Vector3 place, SpriteSheetInfo sheet)
    {
        position = place;
        m_info = sheet;
        m_beginTime = Clock.Now;
    }

    /// <summary>True when it is over.</summary>
    /// <param name="tile">Width, height, left and bottom in the sheet, whose frames run row by row from its top left.</param>
    public bool Update(Vector3 cameraPosition, out Matrix4x4 matrix, out Vector4 tile)
    {
        var t = (Clock.Now - m_beginTime) / m_info.time;
        matrix = Matrix4x4.CreateFromQuaternion(Turn.Towards(position - cameraPosition)) with { Translation = position };
        var index = Math.Clamp((int)(t * m_info.frame), 0, m_info.frame - 1);
        var (row, column) = Math.DivRem(index, m_info.tileX);
        tile = new Vector4(1, 1, column, m_info.tileY - row - 1) / new Vector4(m_info.tileX, m_info.tileY, m_info.tileX, m_info.tileY);
        Log.Info($"position={position.X:f2},{position.Y:f2},{position.Z:f2} t={t:f2} index={index}");
        return t >= 1;
    }
}
