/*
 * Names the orders that widgets can give and passes them on. A widget calls Fire with one of the
 * names and its arguments, and the current ClientControl receives both as they are; nothing is
 * kept here.
 */
namespace Quarnel;

/// <summary>Orders that widgets give the client for units, buildings and the council.</summary>
public static class UICommand
{
    /// <summary>
    /// Each name has a text of its own, and here only that text tells one order from another, so
    /// two must not share one. Constants are also copied into the assemblies that use them, so
    /// after a change of text those have to be built again.
    /// </summary>
    public const string UNIT_AI = "UnitAI";
    public const string UNIT_DEFEND = "UnitDefend";
    public const string UNIT_RETREAT = "UnitRetreat";
    public const string UNIT_FORMATIONS = "UnitFormations";
    public const string UNIT_DIRECTION = "UnitDirection";
    public const string UNIT_INFO = "UnitInfo";
    public const string UNIT_REMOVE = "UnitRemove";
    public const string UNIT_CAST = "UnitCast";
    public const string UNIT_TERRAIN_CAST = "UnitTerrainCast";
    public const string UNIT_SELECT_ABILITY = "UnitSelectAbility";
    public const string UNIT_SELECT_TERRAIN_ABILITY = "UnitSelectTerrainAbility";
    public const string UNIT_CANCEL_ABILITY_SELECTION = "UnitCancelAbilitySelection";
    public const string UNIT_CANCEL_DIRECTION_SELECTION = "UnitCancelDirectionSelection";
    public const string UNIT_DEFEND_CONFIRM = "UnitDefendConfirm";
    public const string UNIT_DEPLOY_REMOVE = "UnitDeployRemove";
    public const string BUILDING_INFO = "BuildingInfo";
    public const string BUILDING_UPGRADE = "BuildingUpgrade";
    public const string BUILDING_GATHER = "BuildingGather";
    public const string BUILDING_CANCEL = "BuildingCancel";
    public const string BUILDING_FINISH = "BuildingFinish";
    public const string BUILDING_TURNLEFT = "BuildingTurnLeft";
    public const string BUILDING_TURNRIGHT = "BuildingTurnRight";
    public const string BUILDING_CUSTOMIZE = "BuildingCustomize";
    public const string COUNCIL_TRIBUTE = "CouncilTribute";
    public const string COUNCIL_PROMOTE = "CouncilPromote";
    public const string COUNCIL_SELL = "CouncilSell";
    public const string BARRACK_VIEW = "BarrackView";
    public const string TEMPLE_VIEW = "TempleView";
    public const string UNIT_ENTITY_TARGET_CAST = "UnitEntityTargetCast";
    public const string CANCEL_UNIT_SELECTION = "CancelUnitSelection";
    public const string SELECT_UNIT = "SelectUnit";
    public const string SELECT_HERO = "SelectHero";
    public const string VIEW_UNIT = "ViewUnit";
    public const string COMBAT_ABILITY_SEL = "CombatAbilitySel";

    /// <summary>
    /// Without a ClientControl the order is dropped silently, and the caller gets no answer either
    /// way. Neither the name nor the arguments are checked here, so a misspelt text would compile;
    /// the constants prevent that.
    /// </summary>
    public static void Fire(string cmd, object[] cmdArgs) => ClientControl.Instance?.HandleUICommand(cmd, cmdArgs);
}
