/*
 * Combines two distances, the player's own zoom and the one that fits a given battle width, and
 * hands the larger to the orbit camera it is built on. The player's input moves the inherited
 * distance, while SetBattleWidth moves a second damped one. UpdateValues steps both before the
 * camera is placed. SetLimits and SetStartingValues give the angles, distances and field of view
 * that the rest reckons with.
 */
using static Quarnel.CameraDampBase;

namespace Quarnel;

/// <summary>Keeps the player's zoom apart from the framing, and stands at whichever is farther away.</summary>
public sealed class CombatCameraModuleNormalManZoom(Camera camera) : CombatCameraModuleOrbit(camera)
{
    const float NEAREST = 10;

    readonly CameraDampFloat m_dampBattleDistance = new(SETTLED);

    /// <summary>
    /// The angle still follows the player's zoom alone, so a wide battle moves the camera back
    /// without making it steeper. With a zoom of 20 and a framing of 35 the answer is 35.
    /// </summary>
    public override float GetCurrentDistance() => Math.Max(base.GetCurrentDistance(), m_dampBattleDistance.GetValue());
    public override float GetTargetDistance() => Math.Max(base.GetTargetDistance(), m_dampBattleDistance.GetTarget());

    public void SetLimits(float zoomMax, float angleMin, float angleMax)
    {
        m_dampDistance.SetLimits(NEAREST, zoomMax);
        m_angleMin = angleMin;
        m_angleMax = angleMax;
    }

    public void SetStartingValues(float startingDistance, float startingRotation, Vector3 target, float FOV)
    {
        m_dampTargetPoint.SetCurrent(target);
        m_dampDistance.SetCurrent(startingDistance);
        m_dampRotation.SetCurrent(startingRotation);
        ResetBattleWidth();
        m_fov = FOV;
    }

    /// <summary>
    /// At 0 the framing loses every comparison, which leaves the player's zoom in charge.
    /// </summary>
    public void ResetBattleWidth() => HoldFramingAt(0);

    public void NormalizeBattleWidth() => HoldFramingAt(m_dampDistance.GetValue());

    public void SetBattleWidth(float desiredFrustumWidth, bool fast)
    {
        // Dividing by the aspect turns a width into the height DistanceToFit expects: 32 wide at
        // 16:9 is 18 high, which at a field of view of 90 degrees needs a distance of 9. While the
        // module is inactive the wish is dropped, not kept for later.
        if (m_active) m_dampBattleDistance.SetTarget(DistanceToFit(desiredFrustumWidth / MyCamera.Aspect), FramingSpeed(fast));
    }

    public void SetTargetPoint(Vector3 targetPoint) => m_dampTargetPoint.SetTarget(targetPoint, DampSpeed.Medium);

    protected override void UpdateValues(float deltaTime)
    {
        base.UpdateValues(deltaTime);
        m_dampBattleDistance.UpdateValue(deltaTime);
    }

    protected override void Normalize()
    {
        base.Normalize();
        m_dampBattleDistance.SetCurrent(m_dampBattleDistance.GetTarget());
    }

    void HoldFramingAt(float distance)
    {
        // Value and target are set together, so no glide towards an earlier target is left over.
        m_dampBattleDistance.SetCurrent(distance);
        m_dampBattleDistance.SetTarget(distance, DampSpeed.Fast);
    }
}
