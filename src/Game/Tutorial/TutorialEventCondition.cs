namespace Quarnel;

/// <summary>Where the player must be for a lesson.</summary>
public enum TutorialEventCondition
{
    None, In_Manor, In_HeroTemple, In_ChestBuilding, In_Battle, In_Battle_PVE, In_Battle_PVP, In_Battle_TEST,
    In_Battle_TUTORIAL, In_Campaign, In_Quest, In_RolSetup, In_PvpBuilding, In_AllianceWar, Campaign_Has_Pvp_C2_Node,
}
