namespace Quarnel;

/// <summary>The team for an attack in the arena: on the chapter's opponent, on somebody challenged, or on the last victor once more.</summary>
public class PvpEditTeamSnapshot : BattleEditTeamCostTroopSnapshot
{
    protected readonly Player? owner;
    protected readonly int m_chapter;
    readonly string m_challengeId, m_retryid;

    public PvpEditTeamSnapshot(int chapter, string challengeId, string retryId)
    {
        battleModel = BattleMode.BATTLE_MODE_PVP;
        m_isDefense = false;
        m_chapter = chapter;
        m_challengeId = challengeId;
        m_retryid = retryId;
        owner = PlayerMgr.GetLocalPlayer();
        m_teamInit = owner?.HeroMgr.GetTeam(BattleTeamType.BattleTeam_Pvp, null);
        if (m_teamInit is not null) ResetTeam();
        SetSlotInfo();
    }

    public override List<string> GetUsedIds() => PvpMgr.Instance.ReusedUnitsEnable ? owner?.GetPvpUseUnitId(m_chapter) ?? [] : [];

    public override bool TurnForward()
    {
        if (!Confirm()) return false;
        if (m_challengeId != "") CombatMessage.SendPvpChallengeCombatInitReq(m_challengeId, m_chapter);
        else if (m_retryid != "") CombatMessage.SendPvpRetryChallengeCombatInitReq(m_retryid, m_chapter);
        else CombatMessage.SendPvpCombatInitReq(0, m_chapter);
        return true;
    }

    public override bool TurnBack()
    {
        TutorialMgr.Instance.AddEventCondition(TutorialEventCondition.In_PvpBuilding);
        ClientContext.Instance.SwitchOutParam(new() { Trigger = ContextNodeType.RegionSelect, UseCache = true });
        return true;
    }

    protected void SaveTeam() => owner?.HeroMgr.UpdateBattleTeams(BattleTeamType.BattleTeam_Pvp, GetTeamBase(), save: true, null);

    /// <summary>Stores the team and clears the field for the battle, unless nobody would fight or the battle is on its way already.</summary>
    protected bool Confirm()
    {
        if (EditTeam.Count == 0)
        {
            DeployMgr.RefuseEmptyTeam();
            return false;
        }
        if (QNetworkClient.IsAwaited(MessageId.MSG_COMBAT_INIT_REQ)) return false;
        SaveTeam();
        ClearField();
        TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.EditTeamConfirm);
        return true;
    }

    protected virtual void ClearField() => CombatObjMgr.Instance.Clear();
}

/// <summary>The team for a friendly fight against a member of the alliance.</summary>
public sealed class MgrAlliancePvpChallengeTest(string opponent, int chapter) : PvpEditTeamSnapshot(chapter, "", "")
{
    readonly string m_opponent = opponent;

    public override bool TurnForward()
    {
        if (!Confirm()) return false;
        CombatMessage.SendPvpTestAllCombatInitReq(m_opponent);
        Log.Info("Alliance PVP Test Challenge");
        return true;
    }

    public override bool TurnBack()
    {
        ClientContext.Instance.SwitchOut(ContextNodeType.AllianceMain);
        return true;
    }
}

/// <summary>The team for revenge on somebody who has beaten the player's defence.</summary>
public sealed class PvpRevengeEditTeamSnapshot(UIReplayInfo replayInfo) : PvpEditTeamSnapshot(replayInfo.chapter, "", "")
{
    readonly UIReplayInfo m_replayBattleInfo = replayInfo;

    public override bool TurnForward()
    {
        if (!Confirm()) return false;
        CombatMessage.SendRevengeCombatInitReq(m_replayBattleInfo.battleId, m_replayBattleInfo.revengeId, m_replayBattleInfo.chapter);
        return true;
    }

    public override bool TurnBack()
    {
        ClientContext.Instance.SwitchOut(ContextNodeType.RegionSelect);
        return true;
    }
}
