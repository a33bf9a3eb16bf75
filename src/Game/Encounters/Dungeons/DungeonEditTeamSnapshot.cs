/*
 * Runs the team page of one dungeon, whose id is fixed at creation and serves the base class, the
 * checks and the battle request alike. FindObstacle gives the key of an error text, or null if the
 * battle may start.
 */
namespace Quarnel;

/// <summary>The team for a dungeon. Each has its own.</summary>
public sealed class DungeonEditTeamSnapshot : ModeTeamSnapshot
{
    readonly string m_dungeonId;

    public DungeonEditTeamSnapshot(string id) : base(BattleMode.BATTLE_MODE_DUNGEON, BattleTeamType.BattleTeam_Dungeon, id)
    {
        m_dungeonId = id;
        titleValue = "EDITTEAM/ROL_TITLE";
    }

    public override bool TurnBack()
    {
        ClientContext.Instance.SwitchOutParam(new()
        {
            Trigger = ContextNodeType.RolSetup, BI = "screen_roleditteam_btn_back", Snapshot = null,
        });
        TutorialMgr.Instance.AddEventCondition(TutorialEventCondition.In_RolSetup);
        return true;
    }

    protected override void AskForBattle()
    {
        TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.EditTeamConfirm);
        CombatMessage.SendDungeonCombatInitReq(m_dungeonId);
    }

    protected override string? FindObstacle()
    {
        if (EditTeam.Count == 0) return "ERROR/EMPTY_DUNGEON_HERO_TEAM";
        // Checked before the food, because a missing record would be priced NOT_FOR_SALE and could
        // be reported as lack of food.
        if (!DungeonMgr.Instance.IsDungeonInited(m_dungeonId)) return "ERROR/DUNGEON_NOT_EXIST";
        // Exactly enough food passes: 10 against a cost of 10.
        return SideBattle.Food < DungeonMgr.GetFoodCost(DungeonMgr.Instance[m_dungeonId]) ? "ERROR/CAMPAIGN_LACK_FOR_FOOD" : null;
    }
}
