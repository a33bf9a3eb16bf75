/*
 * Turns encounter rows into records for display. GetArmyHeros starts from a stop and tier and
 * applies the tier's additions; DescribeEncounter takes an encounter id and applies none. Both
 * build their records through CreateArmyHero and return the summed power beside the list.
 */
namespace Quarnel;

/// <summary>Enemies as a set-up shows them. The other battle modes use these records too.</summary>
public sealed partial class CampaignMgr
{
    public static List<UIBattlePveHeroInfo> GetArmyHeros(string campaignName, int tier, out int power)
    {
        var addition = Encounters.Instance.GetEncounterTierAddtionInfo(GetResCampaignInfo(campaignName)?.chapter ?? 0, tier);
        // A tier row with UseReplace brings its own encounter. Otherwise the stop's name is the
        // encounter id, and tiers differ by their additions alone.
        var encounter = GetResCampaignTierInfo(campaignName, tier) is { UseReplace: true } row ? row.ReplaceEncounterId : campaignName;
        var enemies = Encounters.Instance.GetEncounterData(encounter).ConvertAll(enemy => CreateArmyHero(enemy, false, addition));
        power = enemies.Sum(static enemy => enemy.power);
        return enemies;
    }

    /// <summary>All who stand in an encounter, and how strong they are together.</summary>
    public static List<UIBattlePveHeroInfo> DescribeEncounter(string? encounter, out int power)
    {
        // No encounter gives an empty list and a power of 0.
        var enemies = encounter is null ? [] : Encounters.Instance.GetEncounterData(encounter);
        power = enemies.Sum(static enemy => HeroMgr.EvaluateHeroPower(enemy, null));
        return enemies.ConvertAll(static enemy => CreateArmyHero(enemy, false, null));
    }

    public static UIBattlePveHeroInfo CreateArmyHero(EncounterInfo? encounterInfo, bool needAbility, EncounterTierAddtionInfo? tierAddition)
    {
        // A missing row or definition yields a placeholder instead of null, so the lists keep one
        // record for each enemy.
        if (encounterInfo is not { } enemy) return Nobody("CampaignMgr.CreateArmyHero() encounterInfo is null!");
        if (HeroMgr.GetDef(enemy.UnitId) is not { } def) return Nobody("CampaignMgr.CreateArmyHero() hero's value is error!");
        // Additions raise the shown stars and level: 3 stars with an addition of 1 show as 4,
        // while the model is still chosen by the 3. The preview place replaces the real one if
        // HasPreviewLayout is set; a negative preview row or column sets notShowPreview whatever
        // that flag says.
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
            starRating = enemy.Stars + (tierAddition?.StarRating ?? 0),
            level = enemy.UnitLevel + (tierAddition?.Level ?? 0),
            description = DescriptionOf(def, enemy),
            row = enemy.HasPreviewLayout ? enemy.PreviewRow : enemy.Row,
            column = enemy.HasPreviewLayout ? enemy.PreviewColumn : enemy.Column,
            notShowPreview = enemy.PreviewRow < 0 || enemy.PreviewColumn < 0,
            power = HeroMgr.EvaluateHeroPower(enemy, tierAddition),
            ability = needAbility ? ActiveAbilityOf(def, enemy.ActiveAbilityLevel + (tierAddition?.ActiveAbilityLevel ?? 0)) : null,
        };
    }

    static UIBattlePveHeroInfo Nobody(string why)
    {
        Log.Info(why);
        return new() { unitType = UnitType.UNIT_INFANTRY, unitClass = UnitClass.HERO };
    }

    /// <summary>What does not march is described by its numbers.</summary>
    static string DescriptionOf(HeroDef def, EncounterInfo enemy)
    {
        // Other unit types use their plain localized text; these four need a level to fill numbers
        // into it.
        if (def.type is not (UnitType.UNIT_TOWER or UnitType.UNIT_TRAP or UnitType.UNIT_BARRIER or UnitType.UNIT_SPELL))
            return UIUtility.GetLocal(def.Description);
        if (HeroMgr.GetUnit(def.id, true) is not { } unit) return "";
        // A tower's numbers follow its unit level, those of the other three the level of their
        // active ability. Without such an ability the level is null and the text stays empty.
        var level = def.type == UnitType.UNIT_TOWER ? enemy.UnitLevel : HeroMgr.GetAbilityInfo(unit.info, (int)AbilitySlot.AS_Active)?.level;
        return level is null ? "" : AbilityLocalizationParser.LocalizeAbilityData(def.Description, level.Value, SnapshotUtility.AtFullHealth(unit));
    }

    /// <summary>
    /// An ability that costs no energy gives null, like a missing one. The level passed in already
    /// contains the tier's addition, such as 2 + 3 = 5.
    /// </summary>
    static UIHeroAbilityTipsInfo? ActiveAbilityOf(HeroDef def, int level) =>
        AbilityData.GetAbilityData(def.activeAbility) is { EnergyCost: > 0 } ability
            ? new() { abilityName = ability.DisplayName, abilityEnergyCost = ability.EnergyCost, abilityLevel = level }
            : null;
}
