/*
 * Holds deploy state that Instance fetches from World on each read. Clear changes nothing, and
 * SpellDeployArea is null, so callers must handle its absence.
 */
namespace Quarnel;

public sealed partial class DeployMgr
{
    public static DeployMgr Instance => World.State<DeployMgr>();

    public bool isDefendDeploy;

    public void Clear() { }

    public DeployAreaSpell? SpellDeployArea => null;

    public sealed class TestDefenderPvpBattleEditTeamSnapshot(int value)
    {
        public int Value => value;
    }
}

public sealed partial class DeployAreaSpell : Component
{
    public int gridOffsetX, gridOffsetY;
}
