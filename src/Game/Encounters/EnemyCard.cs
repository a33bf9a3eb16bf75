/*
 * Builds the cards that a battle's set-up shows for its enemies. AllOf fetches the rows of an
 * encounter, sends each through Of and sums the power of the finished cards. Of looks up the
 * unit's design and joins it with the row's own stars, level and place, and with what the tier
 * adds.
 */
namespace Quarnel;

/// <summary>An enemy as every set-up shows him.</summary>
public static class EnemyCard
{
    /// <summary>All who stand in an encounter, and how strong they are together.</summary>
    public static List<UIBattlePveHeroInfo> AllOf(string? encounter, out int power, EncounterTierAddtionInfo? addition = null)
    {
        // No encounter gives no cards, and so a power of 0.
        var cards = encounter is null ? [] : Encounters.Instance.GetEncounterData(encounter).ConvertAll(enemy => Of(enemy, addition));
        power = cards.Sum(static card => card.power);
        return cards;
    }

    /// <param name="addition">What the stop's tier gives him beyond his encounter.</param>
    public static UIBattlePveHeroInfo Of(EncounterInfo enemy, EncounterTierAddtionInfo? addition = null)
    {
        if (HeroMgr.GetDef(enemy.UnitId) is not { } def)
        {
            // An enemy without a design still gets a card, so the list keeps one entry for each
            // row; its power is left unset.
            Log.Info($"No design for the enemy {enemy.UnitId}.");
            return new() { unitType = UnitType.UNIT_INFANTRY, unitClass = UnitClass.HERO };
        }
        // The tier raises the shown stars, the level and the power: 3 stars with a bonus of 2 are
        // shown as 5. The model and the description go by the row's own values.
        return new()
        {
            isBoss = enemy.IsBoss || enemy.IsBossPartner,
            Icon = def.GetPortrait(0),
            model = def.GetModel(enemy.Stars, 0, 0),
            torsoModel = def.GetTorsoModel(0),
            troopModel = def.SoldierPrefab,
            unitType = def.type,
            unitClass = def.unitClass,
            heroProfession = def.Profession,
            preamble = def.Preamble,
            name = def.DisplayName,
            defId = def.id,
            rarity = def.rarity,
            element = def.element,
            starRating = enemy.Stars + (addition?.StarRating ?? 0),
            level = enemy.UnitLevel + (addition?.Level ?? 0),
            description = DescriptionOf(def, enemy),
            row = enemy.HasPreviewLayout ? enemy.PreviewRow : enemy.Row,
            column = enemy.HasPreviewLayout ? enemy.PreviewColumn : enemy.Column,
            notShowPreview = enemy.PreviewRow < 0 || enemy.PreviewColumn < 0,
            power = UnitPower.EvaluateHeroPower(enemy, addition),
        };
    }

    /// <summary>What does not march is described by its numbers.</summary>
    static string DescriptionOf(HeroDef def, EncounterInfo enemy)
    {
        if (def.type is not (UnitType.UNIT_TOWER or UnitType.UNIT_TRAP or UnitType.UNIT_BARRIER or UnitType.UNIT_SPELL))
            return UIUtility.GetLocal(def.Description);
        if (HeroMgr.GetUnit(def.id, true) is not { } unit) return "";
        // A tower's numbers follow its level in the encounter, those of the other three the level
        // of their active ability. Without such an ability the level is null, and the text stays
        // empty.
        var level = def.type == UnitType.UNIT_TOWER ? enemy.UnitLevel : HeroMgr.GetAbilityInfo(unit.info, (int)AbilitySlot.AS_Active)?.level;
        return level is null ? "" : AbilityLocalizationParser.LocalizeAbilityData(def.Description, level.Value, SnapshotUtility.AtFullHealth(unit));
    }
}
