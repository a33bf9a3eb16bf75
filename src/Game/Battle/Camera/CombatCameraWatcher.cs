/*
 * Keeps a battle camera centred on the living armies. In each frame OnFrame clears the sums,
 * RecordLocs adds each living army to its side's sum and count, and GetLoc turns these into one
 * point for the camera control.
 */
namespace Quarnel;

/// <summary>A watcher for scenes that want the camera near the player's side. It centres, and never zooms.</summary>
public sealed class CombatCameraWatcher : Component
{
    /// <summary>
    /// Share of the way from the friends' average to the enemies': with averages at x 0 and 10 the
    /// centre is at 3, however many armies each side has.
    /// </summary>
    const float TOWARDS_ENEMY = 0.3f;

    Vector3 m_friendLoc, m_enemyLoc;
    int m_friendLocNum, m_enemyLocNum;

    public CombatCameraControl? CameraCtrl { get; private set; }

    public void ClearLocs()
    {
        m_friendLoc = m_enemyLoc = default;
        m_friendLocNum = m_enemyLocNum = 0;
    }

    public void RecordLocs(Vector3 position, Team team)
    {
        if (team == Team.TEAM_FRIEND)
        {
            m_friendLoc += position;
            m_friendLocNum++;
        }
        else
        {
            m_enemyLoc += position;
            m_enemyLocNum++;
        }
    }

    public bool GetLoc(out Vector3 location)
    {
        // Max keeps a side without armies from dividing by zero.
        var friends = m_friendLoc / Math.Max(m_friendLocNum, 1);
        var enemies = m_enemyLoc / Math.Max(m_enemyLocNum, 1);
        if (m_friendLocNum == 0) location = enemies;
        else if (m_enemyLocNum == 0) location = friends;
        else location = Vector3.Lerp(friends, enemies, TOWARDS_ENEMY);
        return m_friendLocNum + m_enemyLocNum > 0;
    }

    protected override void OnCreated() => CameraCtrl = Node.Get<CombatCameraControl>();

    protected override void OnFrame()
    {
        ClearLocs();
        foreach (var army in CombatObjMgr.Instance.GetAllArmies())
            if (army != null && army.IsAlive) RecordLocs(army.Position, army.Team);
        // With no army alive GetLoc is false, and no new centre is sent.
        if (GetLoc(out var location)) CameraCtrl?.SetBattleCenter(location);
    }
}
