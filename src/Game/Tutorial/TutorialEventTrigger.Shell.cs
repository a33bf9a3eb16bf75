/*
 * Names three manor triggers by explicit numbers, which leave gaps.
 */
namespace Quarnel;

public enum TutorialEventTrigger { ManorEntry = 10, ManorUIOpened = 11, ManorEntry_Has_Pvp_C2_Node = 27 }
