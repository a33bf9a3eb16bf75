namespace Quarnel;

/// <summary>The team that goes to the cart.</summary>
public sealed class RandomDungeonEditTeamSnapshot : BattleEditTeamBasicSnapshot, IRandomDungeonEditTeamInfo
{
    const BattleTeamType TEAM = BattleTeamType.BattleTeam_Dungeon;

    readonly string m_dungeonId;
    readonly int m_chapter;

    public RandomDungeonEditTeamSnapshot(string dungeonId, int chapter) : base(Heroes?.GetTeam(TEAM, dungeonId))
    {
        m_dungeonId = dungeonId;
        m_chapter = chapter;
        battleModel = BattleMode.BATTLE_MODE_RANDOM_DUNGEON;
        m_isDefense = false;
        titleValue = "EDITTEAM/RANDOM_DUNGEON_TITLE";
    }

    static HeroMgr? Heroes => PlayerMgr.GetLocalPlayer()?.HeroMgr;

    public override bool TurnForward() => DungeonTeam.Ask(this,
        () => RandomDungeonMgr.Instance.IsTriggered(m_chapter) ? null : "ERROR/DUNGEON_NOT_EXIST",
        () => RandomDungeonMgr.Instance.FoodCost, SaveTeam, () => CombatMessage.SendRandomDungeonCombatInitReq(m_dungeonId));

    public override bool TurnBack()
    {
        ClientContext.Instance.SwitchOutParam(new()
        {
            Trigger = ContextNodeType.BattleSetupScreen, BI = "screen_random_dungeon_editteam_btn_back", Snapshot = RandomDungeonSetupSnapshot.GetInstance(),
        });
        return true;
    }

    public void SaveTeam() => Heroes?.UpdateBattleTeams(TEAM, GetTeamBase(), true, m_dungeonId);

    /// <summary>Names the element that the chapter's own is weak against.</summary>
    public override string GetBuffDesc()
    {
        if (CampaignMgr.GetChapterInfo(m_chapter) is not { } chapter || MgrResHeroElement.GetElementInfo(chapter.element) is not { } element) return "";
        return UIUtility.Format(UIUtility.GetLocal("COMBAT/RANDOM_DUNGEON_BUFF_DESC"), UIUtility.GetLocal(MgrResHeroElement.GetNameFromHeroElement(element.weakness)));
    }

    protected override void SetSlotInfo()
    {
        base.SetSlotInfo();
        m_slotInfo.SetShow(EditTeamFilter.Guardians, true);
    }
}
