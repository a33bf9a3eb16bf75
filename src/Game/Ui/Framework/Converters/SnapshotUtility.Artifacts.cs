/*
 * Builds what the UI shows of an artifact: a tip, a preview and the rows of stats it gives its
 * bearer. GetArtifactTips starts from the tip made by GetArtifactDefaultTips and lays the player's
 * own values over it. The preview takes its ability from CreatArtifactAbilityInfo in the same
 * class. Stat rows are added in display order, and a stat that is not above zero gets no row.
 */
using static Quarnel.HeroStatsEnum;

namespace Quarnel;

public static partial class SnapshotUtility
{
    /// <summary>The tip of an artifact that the player has.</summary>
    public static UIBattlePveHeroInfo GetArtifactTips(int id)
    {
        var artifact = ArtifactMgr.GetArtifact(id);
        var tips = GetArtifactDefaultTips(artifact?.name ?? "");
        // Needs both an owned artifact and a tip that got its definition id; otherwise star, level
        // and power stay as the default tip left them.
        if (artifact is not null && tips.defId != "") (tips.starRating, tips.level, tips.power) = (artifact.star, artifact.level, ArtifactMgr.EvaluateArtifactPower(artifact));
        return tips;
    }

    public static UIBattlePveHeroInfo GetArtifactDefaultTips(string name)
    {
        // An unknown name still gives a record, marked as an artifact, so callers need no null
        // check.
        if (ArtifactMgr.GetArtifactDef(name) is not { } def) return new() { unitClass = UnitClass.ARTIFACT };
        // Without an ownerDef both description and profession stay empty; with one, the profession
        // is the bearer's element followed by the word for artifact.
        return new()
        {
            unitClass = UnitClass.ARTIFACT, Icon = def.icon, starRating = def.defaultStar, level = 1, rarity = def.rarity,
            rarityIcon = UIUtility.GetRarityIcon(def.rarity), name = def.title, defId = def.name, description = def.ownerDef is null ? "" : def.describe,
            heroProfession = def.ownerDef is { } bearer ? $"{UIUtility.GetLocal(HeroMgr.GetElementLoc(bearer.element))} {UIUtility.GetLocal("ARTIFACT/ARTIFACT")}" : "",
        };
    }

    public static UIHeroPreviewInfo? GetArtifactPreviewInfo(string artifactId, int star = 0)
    {
        // Unlike the tips, the preview returns null when there is nothing to show.
        if (artifactId == "" || ArtifactMgr.GetArtifactDef(artifactId) is not { } def) return null;
        // A star below 1 means the default: with defaultStar 3, star 0 shows 3 and star 5 shows 5.
        // The ability is that of the bare definition, at level 1 and without a bearer's stats.
        return new()
        {
            id = artifactId, star = star >= 1 ? star : def.defaultStar, name = def.title, model = def.model, title = "ARTIFACT/PREVIEW",
            description = UIUtility.GetLocal(def.story),
            unitClass = UnitClass.ARTIFACT, unitType = UnitType.UNIT_ARTIFACT, iconRarity = UIUtility.GetRarityIcon(def.rarity), element = def.ownerDef?.element ?? Element.NULL,
            abilities = CreatArtifactAbilityInfo(def) is { } ability ? [ability] : [],
        };
    }

    /// <summary>What the artifact gives its bearer.</summary>
    public static List<UIHeroStatEntry> GetArtifactStatsEntry(Artifact artifact)
    {
        var rows = new List<UIHeroStatEntry>();
        // No stats give an empty list, never null.
        if (ArtifactMgr.GetArtifactStat(artifact)?.stats is not { } stats) return rows;
        var (id, damage, speed) = (artifact.name, Of(stats, BasicAttackDamage), Of(stats, BasicAttackSpeed));
        // Adding 0.5 before Floor rounds halves up, so 12.5 becomes 13, where MathF.Round would
        // give 12. Damage per second needs both damage and speed, so the row is left out if either
        // is missing.
        if (damage > 0 && speed > 0) Add("STATS/BASICDPS", MathF.Floor(UnitPower.CalculateDPS(damage, speed) + 0.5f));
        // The value is the same either way; only the label changes, to pair with the cycle row
        // below when there is a speed.
        if (damage > 0) Add(speed > 0 ? "STATS/SYMBOL_BASIC_ATTACT" : "STATS/BASICATTACK", damage, icon: HeroStatsRating.GetHeroBasicAttackDamageIcon(id, true));
        if (speed > 0) Add("STATS/SYMBOL_BASIC_ATTACT_CYCLE", speed, UIValueType.Seconds, HeroStatsRating.GetHeroBasicAttackCycleTimeIcon(id, true));
        if (Of(stats, Command) > 0) Add("STATS/COMMAND", Of(stats, Command), icon: HeroStatsRating.GetHeroCommandIcon(id, true));
        if (stats.GetFloat(EnergyGenerationRate) > 0) Add("STATS/ENERGYGENERATIONRATE", stats.GetFloat(EnergyGenerationRate));
        if (stats.GetInt(Health) > 0) Add("STATS/HEALTH", stats.GetInt(Health), icon: HeroStatsRating.GetHeroHealthIcon(id, true));
        if (Of(stats, Penetration) > 0) Add("STATS/PENETRATION", Of(stats, Penetration));
        if (Of(stats, CriticalChance) > 0)
        {
            Add("STATS/CRITICALCHANCE", Of(stats, CriticalChance), UIValueType.Percentage);
            // The bonus is multiplied to make a percentage, so 1.5 is handed on as 150, while the
            // chance goes on as read. The bonus has no check of its own and appears whenever there
            // is a chance.
            Add("STATS/CRITICALBONUS", Of(stats, CriticalBonus) * 100, UIValueType.Percentage);
        }
        if (Of(stats, CriticalResistance) > 0) Add("STATS/CRITICALRESISTANCE", Of(stats, CriticalResistance), UIValueType.Percentage);
        if (Of(stats, Defense) > 0) Add("STATS/DEFENSE", Of(stats, Defense), icon: HeroStatsRating.GetHeroDefenseIcon(id, true));
        if (Of(stats, LifeSteal) > 0) Add(AttributeKey(LifeSteal), Of(stats, LifeSteal), UIValueType.Percentage);
        if (Of(stats, CooldownReduction) > 0) Add(AttributeKey(CooldownReduction), Of(stats, CooldownReduction), UIValueType.Percentage);
        return rows;

        // Translates the label itself, so callers pass keys and not finished text. A stat without
        // an icon gets an empty string rather than null.
        void Add(string label, float value, UIValueType type = UIValueType.Number, string? icon = null) => rows.Add(new(UIUtility.GetLocal(label), value, type, icon ?? ""));
    }
}
