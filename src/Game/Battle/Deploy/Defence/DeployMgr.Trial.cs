namespace Quarnel;

public sealed partial class DeployMgr
{
    /// <summary>The company with which the player attacks his own defence.</summary>
    public sealed class TestDefenderPvpBattleEditTeamSnapshot(int chapter) : PvpEditTeamSnapshot(chapter, "", "")
    {
        /// <summary>In place of an opponent's index.</summary>
        const int ONESELF = -1;

        public override bool TurnBack()
        {
            ClientContext.Instance.SwitchOut(ContextNodeType.None);
            return true;
        }

        protected override void AskForOpponent() => CombatMessage.SendPvpCombatInitReq(ONESELF, m_chapter);

        protected override void ClearField()
        {
            Instance.Clear();
            base.ClearField();
            Combat.FinishPvpDefenderDeploy();
        }
    }
}
