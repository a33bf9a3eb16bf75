/*
 * Prepares the team for the random dungeon and asks for its battle. The id and chapter are fixed
 * at construction, while the trigger state and the food price are read from RandomDungeonMgr at
 * each check, so a dungeon that closes during editing is noticed. Going back leads to the shared
 * setup snapshot.
 */
namespace Quarnel;

/// <summary>The team that goes to the cart.</summary>
public sealed class RandomDungeonEditTeamSnapshot : ModeTeamSnapshot
{
    readonly string m_dungeonId;
    readonly int m_chapter;

    public RandomDungeonEditTeamSnapshot(string dungeonId, int chapter)
        : base(BattleMode.BATTLE_MODE_RANDOM_DUNGEON, BattleTeamType.BattleTeam_Dungeon, dungeonId)
    {
        m_dungeonId = dungeonId;
        m_chapter = chapter;
        titleValue = "EDITTEAM/RANDOM_DUNGEON_TITLE";
    }

    public override bool TurnBack()
    {
        ClientContext.Instance.SwitchOutParam(new()
        {
            Trigger = ContextNodeType.BattleSetupScreen, BI = "screen_random_dungeon_editteam_btn_back", Snapshot = RandomDungeonSetupSnapshot.GetInstance(),
        });
        return true;
    }

    /// <summary>Names the element that the chapter's own is weak against.</summary>
    public override string GetBuffDesc()
    {
        // An unknown chapter or element gives an empty text.
        if (CampaignMgr.GetChapterInfo(m_chapter) is not { } chapter || MgrResHeroElement.GetElementInfo(chapter.element) is not { } element) return "";
        return UIUtility.Format(UIUtility.GetLocal("COMBAT/RANDOM_DUNGEON_BUFF_DESC"), UIUtility.GetLocal(MgrResHeroElement.GetNameFromHeroElement(element.weakness)));
    }

    protected override void AskForBattle()
    {
        TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.EditTeamConfirm);
        CombatMessage.SendRandomDungeonCombatInitReq(m_dungeonId);
    }

    protected override string? FindObstacle()
    {
        // The first obstacle found is the one reported: an empty team, then a dungeon that is
        // closed or not in this chapter, then food. Food equal to the price is enough, and null
        // means that nothing is in the way.
        if (EditTeam.Count == 0) return "ERROR/EMPTY_DUNGEON_HERO_TEAM";
        if (!RandomDungeonMgr.Instance.IsTriggered(m_chapter)) return "ERROR/DUNGEON_NOT_EXIST";
        return SideBattle.Food < RandomDungeonMgr.Instance.FoodCost ? "ERROR/CAMPAIGN_LACK_FOR_FOOD" : null;
    }

    protected override void SetSlotInfo()
    {
        base.SetSlotInfo();
        // Follows the base call so that this setting has the last word.
        m_slotInfo.SetShow(EditTeamFilter.Guardians, true);
    }
}
