/*
 * Proposes a unit's saved cell while that is free, and otherwise leaves the choice to
 * CenterDeployLogic. Reset must come first: it fetches the current team, and without a team the
 * saved cells are skipped.
 */
namespace Quarnel;

/// <summary>Where the unit stood the last time, or else near the middle.</summary>
public sealed class AutoDeployLogic : IDeployLogic
{
    readonly CenterDeployLogic m_defaultLogic = new(isAttacker: true);
    BattleTeamSettings? m_teamSettings;

    public void Reset()
    {
        m_defaultLogic.Reset();
        m_teamSettings = PlayerMgr.GetLocalPlayer()?.Teams.GetCurrent();
    }

    public Vector3 GetPosition(string id, DeployAreaArmy? area, UnitType inType)
    {
        if (area == null) return Vector3.Zero;
        if (m_teamSettings is { } team)
        {
            // The first find with a valid, free cell wins; a taken one falls through to the next.
            foreach (var saved in new[] { team.Find(id), team.FindUnit(id), team.FindTroop(id) })
                if (saved is { hasValidPos: true } && area.CanOccupy(null, saved.deployPos, CenterDeployLogic.DeployGrid))
                    return area.GridToWorld(saved.deployPos);
        }
        return m_defaultLogic.GetPosition(id, area, inType);
    }
}
