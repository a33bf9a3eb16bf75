/*
 * Names four conditions by explicit number; without it In_Quest would be 3.
 */
namespace Quarnel;

public enum TutorialEventCondition { In_Manor = 1, In_HeroTemple = 2, In_Quest = 10, In_PvpBuilding = 12 }
