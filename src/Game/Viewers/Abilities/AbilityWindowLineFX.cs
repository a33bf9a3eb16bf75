/*
 * The constructor starts the effect and fixes speed and range by the payload's shape. The owner
 * calls Step in each frame; past the range, Stop halts the movement and lets the effect die down,
 * and IsDone turns true when it has. Clear cuts it off instead.
 */
namespace Quarnel;

/// <summary>A wave or a line that runs away from the hero, and dies down at its end.</summary>
public sealed class AbilityWindowLineFX
{
    const float m_waveSpeed = 16, m_lineSpeed = 60, m_lineDistance = 100;

    readonly PlayedFX m_line;
    readonly Vector3 m_lineStartPoint, m_lineDirection;
    readonly float m_speed, m_distance;
    bool m_active = true;

    public AbilityWindowLineFX(AbilityDataPayload payloadData, Vector3 startPoint, Vector3 direction, int layer)
    {
        var isLine = payloadData.TargetShape == AbilityTargetShape.ATS_Line;
        m_lineStartPoint = startPoint;
        m_lineDirection = direction;
        m_speed = isLine ? m_lineSpeed : m_waveSpeed;
        // A line covers 100 at 60 a second, about 1.7 seconds; a wave with a length of 8 takes
        // half a second at 16.
        m_distance = isLine ? m_lineDistance : payloadData.GetTargetLength(1);
        m_line = PlayedFX.At(startPoint, payloadData.GetFXPack()?.m_targetFX, layer, Turn.Towards(direction));
    }

    public void Step()
    {
        if (!m_active || m_line.Node is not { } effect) return;
        effect.Position += m_lineDirection * m_speed * Clock.Delta;
        if (Vector3.Distance(effect.Position, m_lineStartPoint) >= m_distance) Stop();
    }

    public void Stop()
    {
        m_active = false;
        m_line.End();
    }

    public bool IsDone() => !m_line.IsPlaying;

    public void Clear() => m_line.Stop();
}
