/*
 * Lists the moments that can start a lesson or reach its running step.
 */
namespace Quarnel;

/// <summary>What a lesson can wait for.</summary>
public enum TutorialEventTrigger
{
    /// <summary>
    /// Numbers follow the order, so a name put in between shifts those after it; ManorEntry is 10.
    /// </summary>
    None, DeployEnter, DeployExit, FlyoverEnter, CombatStart, CombatResultConfirm, HeroAbilityCast, CombatEnd,
    GameEntry, CombatBeginMovingDeploy, ManorEntry, CampaignEntry, SetupConifrm, EditTeamConfirm,
    SpellEnableInEditTeam, CombatBeginMoveingSpell, CombatCancelSpell, CombatUsedSpell, ManorEntryAndTrapUnlock,
    HeroCanStarUp, HeroRuneUnlock, RegionMapOpened, ManorUIOpened, PvpCombatWin, SpellGot, TrapGot, TowerGot,
    ManorEntry_Has_Pvp_C2_Node,
}
