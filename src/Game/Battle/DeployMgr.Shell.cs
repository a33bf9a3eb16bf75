namespace Quarnel;

public sealed partial class DeployMgr
{
    public static DeployMgr Instance => World.State<DeployMgr>();

    public bool isDefendDeploy;

    public void Clear() { }

    public sealed class TestDefenderPvpBattleEditTeamSnapshot(int value)
    {
        public int Value => value;
    }
}
