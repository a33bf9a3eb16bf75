namespace Quarnel;

/// <summary>The team for a dungeon. Each has its own.</summary>
public sealed class DungeonEditTeamSnapshot : BattleEditTeamBasicSnapshot, IRolEditTeamInfo
{
    const BattleTeamType TEAM = BattleTeamType.BattleTeam_Dungeon;

    readonly string m_dungeonId;

    public DungeonEditTeamSnapshot(string id) : base(Heroes?.GetTeam(TEAM, id))
    {
        battleModel = BattleMode.BATTLE_MODE_DUNGEON;
        m_isDefense = false;
        m_dungeonId = id;
        titleValue = "EDITTEAM/ROL_TITLE";
    }

    static HeroMgr? Heroes => PlayerMgr.GetLocalPlayer()?.HeroMgr;

    public override bool TurnForward() =>
        DungeonTeam.Ask(this, FindObstacle, () => DungeonMgr.GetFoodCost(DungeonMgr.Instance[m_dungeonId]), SaveTeam, () => CombatMessage.SendDungeonCombatInitReq(m_dungeonId));

    public override bool TurnBack()
    {
        ClientContext.Instance.SwitchOutParam(new()
        {
            Trigger = ContextNodeType.RolSetup, BI = "screen_roleditteam_btn_back", Snapshot = null,
        });
        TutorialMgr.Instance.AddEventCondition(TutorialEventCondition.In_RolSetup);
        return true;
    }

    public void SaveTeam() => Heroes?.UpdateBattleTeams(TEAM, GetTeamBase(), true, m_dungeonId);

    string? FindObstacle() => DungeonMgr.Instance.IsDungeonInited(m_dungeonId) ? null : "ERROR/DUNGEON_NOT_EXIST";
}

/// <summary>What the editors of both kinds of dungeons ask before the battle.</summary>
static class DungeonTeam
{
    public static bool Ask(BattleEditTeamBasicSnapshot team, Func<string?> findObstacle, Func<int> price, Action save, Action request)
    {
        var obstacle = team.EditTeam.Count == 0 ? "ERROR/EMPTY_DUNGEON_HERO_TEAM" : findObstacle();
        if (obstacle is null)
        {
            if (QNetworkClient.IsAwaited(MessageId.MSG_COMBAT_INIT_REQ)) return false;
            if (SideBattle.Food < price()) obstacle = "ERROR/CAMPAIGN_LACK_FOR_FOOD";
        }
        if (obstacle is not null)
        {
            GameUI.MessageBox(UIUtility.GetLocal(obstacle));
            return false;
        }
        save();
        TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.EditTeamConfirm);
        request();
        return true;
    }
}
