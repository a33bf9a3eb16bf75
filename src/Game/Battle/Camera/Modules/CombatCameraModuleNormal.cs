using static Quarnel.CameraDampBase;

namespace Quarnel;

/// <summary>The camera that shows the fight.</summary>
public sealed class CombatCameraModuleNormal(Camera camera) : CombatCameraModuleOrbit(camera)
{
    float m_autoWidthMult = 1.5f, m_autoHeightMult = 1.5f;
    float m_autoCenterOffset = -10;

    public void SetInfo(CameraBattleInfo battleInfo, Vector3 target)
    {
        m_dampDistance.SetLimits(battleInfo.DistanceMin, battleInfo.DistanceMax);
        m_angleMin = battleInfo.AngleMin;
        m_angleMax = battleInfo.AngleMax;
        m_dampTargetPoint.SetCurrent(target);
        m_dampDistance.SetCurrent(battleInfo.DistanceStart);
        m_dampRotation.SetCurrent(battleInfo.Rotation);
        m_autoWidthMult = battleInfo.AutoWidthMult;
        m_autoHeightMult = battleInfo.AutoHeightMult;
        m_autoCenterOffset = battleInfo.AutoCenterOffset;
        m_fov = battleInfo.FOV;
    }

    /// <summary>Also while another module is active, so that the way back leads to where the fight is by then.</summary>
    public void SetTargetPoint(Vector3 center)
    {
        var point = center + Eye.Forward * m_autoCenterOffset;
        m_dampTargetPoint.SetTarget(point with { Y = 0 }, DampSpeed.Medium);
    }

    public void SetBattleSize(float width, float height, bool fast)
    {
        if (m_active) m_dampDistance.SetTarget(DistanceFor(width, height), FramingSpeed(fast));
    }

    /// <summary>For a camera that is still on its way here: it arrives with all of this in the picture.</summary>
    public void Frame(Vector3 center, float width, float height)
    {
        SetTargetPoint(center);
        m_dampDistance.SetTarget(DistanceFor(width, height), DampSpeed.Fast);
    }

    float DistanceFor(float width, float height)
    {
        var forDepth = DistanceToFit(height) * m_autoHeightMult;
        var forWidth = DistanceToFit(width / MyCamera.Aspect) * m_autoWidthMult;
        return Math.Max(forDepth, forWidth);
    }
}
