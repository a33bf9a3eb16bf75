/*
 * Flies the camera in half a second to a set place before a building, or back to where it started.
 * FocusOnLegionBuilding only stores the ends and the direction; OnLateFrame then calls Fly, and
 * m_isFocusOnLegion keeps the damped movement from writing the pose meanwhile. A flight out must
 * come before the way back, which reuses the stored start.
 */
namespace Quarnel;

public sealed partial class CityCamera
{
    const float focusAnimationTime = 0.5f;

    /// <summary>Where the camera flies for a building, and what it looks at on the way.</summary>
    public sealed class LegionBuildingCameraCfg
    {
        public BuildingType buildingType;
        public Node cameraPos = null!, buildingPos = null!;
    }

    public LegionBuildingCameraCfg[] LegionsBuildingCameraCfgList = [];

    Vector3 m_orginPos, m_focusPos;
    Quaternion m_orginRatation = Quaternion.Identity;
    Node? m_focusLookAt;
    bool m_isFocusOnLegion, m_isInFocusAnimation, m_isBackToOrignPos;
    float m_timeToFocus;

    /// <summary>Flies up to a building and stays there, deaf to drags, until it is sent back.</summary>
    public void FocusOnLegionBuilding(BuildingType buildingType, bool isMoveBack)
    {
        if (Array.Find(LegionsBuildingCameraCfgList, cfg => cfg.buildingType == buildingType) is { } target)
            (m_focusPos, m_focusLookAt) = (target.cameraPos.Position, target.buildingPos);
        // Stored on the way out only: on the way back the camera stands at the building, and that
        // would become the point of return.
        if (!isMoveBack) (m_orginPos, m_orginRatation) = (MyCamera.Node.Position, MyCamera.Node.LocalRotation);
        m_timeToFocus = 0;
        m_isBackToOrignPos = isMoveBack;
        m_isFocusOnLegion = true;
        m_isInFocusAnimation = true;
    }

    void Fly(float delta)
    {
        if (!m_isInFocusAnimation) return;
        m_timeToFocus += delta;
        m_isInFocusAnimation = m_timeToFocus < focusAnimationTime;
        var (camera, share) = (MyCamera.Node, MathF.Min(m_timeToFocus / focusAnimationTime, 1));
        // After 0.125 s the share is 0.25: a quarter of the way out, or still at 0.75 on the way
        // back.
        camera.Position = Vector3.Lerp(m_orginPos, m_focusPos, m_isBackToOrignPos ? 1 - share : share);
        if (!m_isBackToOrignPos)
        {
            if (m_focusLookAt.OrNone() is { } building) camera.Rotation = Turn.Towards(building.Position - camera.Position);
        }
        else if (!m_isInFocusAnimation) (camera.LocalRotation, m_isFocusOnLegion, m_focusLookAt) = (m_orginRatation, false, null);
    }
}
