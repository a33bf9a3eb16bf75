namespace Quarnel;

public sealed partial class DeployMgr
{
    /// <summary>The company with which the player attacks his own defence.</summary>
    public sealed class TestDefenderPvpBattleEditTeamSnapshot(int chapter) : PvpEditTeamSnapshot(chapter, "", "")
    {
        /// <summary>In place of an opponent's index.</summary>
        const int ONESELF = -1;

        public override bool TurnForward()
        {
            if (EditTeam.Count == 0)
            {
                RefuseEmptyTeam();
                return false;
            }
            if (BattleProgressContextLock.IsLocked)
            {
                Log.Warn("ERROR/IN_BATTLE_REPEAT_REQUIRE");
                return false;
            }
            BattleProgressContextLock.SetLock(true);
            SaveTeam();
            Instance.Clear();
            CombatObjMgr.Instance.Clear();
            Combat.FinishPvpDefenderDeploy();
            TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.EditTeamConfirm);
            CombatMessage.SendPvpCombatInitReq(ONESELF, m_chapter);
            return true;
        }

        public override bool TurnBack()
        {
            ClientContext.Instance.SwitchOut(ContextNodeType.None);
            return true;
        }
    }
}
