/*
 * Turns armies into the cards and portraits that screens show, and looks up bosses in the
 * encounter's data. An unknown army gives no card.
 */
namespace Quarnel;

/// <summary>What the screens tell of the armies.</summary>
public sealed partial class DeployMgr
{
    public UIArmyAbilityInfo? GetArmyAbilityInfo(int id) => GetAbilityInfo(CombatObjMgr.Instance.GetArmy(id));

    public UIArmyAbilityInfo? GetAbilityInfo(Army? army) => army == null ? null : ArmyCard.Of(army, army.GetDeployAbility());

    public List<UIBattlePlayerHeroInfo> GetArmyHeros(bool isPlayer) =>
        [.. ArmiesOf(isPlayer ? Team.TEAM_FRIEND : Team.TEAM_ENEMY).Select(ArmyCard.PortraitOf)];

    public static bool CheckArmyUnitIsBoss(string heroUnitId)
    {
        // Without boss marking or an encounter name nobody is a boss, and a unit missing from the
        // encounter's rows is none either.
        if (!Combat.Kind.MarksBosses || Combat.Kind.Encounter is not { Length: > 0 } encounter) return false;
        var unit = Encounters.Instance.GetEncounterData(encounter)?.FirstOrDefault(row => row.UnitId == heroUnitId);
        return unit is not null && (unit.IsBoss || unit.IsBossPartner);
    }
}
