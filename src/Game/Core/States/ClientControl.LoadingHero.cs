/*
 * Picks whom a loading screen presents and fills a UILoadingHeroInfo for it. GetLoadingHeroInfo
 * takes an id from the configuration or, once m_firstLoadCity is false, from the coming combat. It
 * looks up the definition and swaps it for a replacement if its model cannot be shown yet. Present
 * then turns the definition into texts, stat labels and rating icons.
 */
namespace Quarnel;

public sealed partial class ClientControl
{
    /// <summary>
    /// A random pick may be a hero whose bundle is not there yet, so the search has a limit.
    /// </summary>
    const int RANDOM_TRIES = 10;

    /// <summary>The next loading screen shows the configured first hero.</summary>
    bool m_firstLoadCity = true;

    /// <summary>Whom the loading screen presents: the coming opponent, or somebody whose model is there already; null for nobody.</summary>
    public UILoadingHeroInfo? GetLoadingHeroInfo()
    {
        var (heroId, isBoss) = m_firstLoadCity ? (GameCore.Configuration.Get("FirstLoadingScreenHero", "Boss_0001"), false) : GetBossOrFirstHero();
        var def = HeroMgr.GetDef(heroId);
        if (!CanDisplayModel(def)) def = FindReplacement();
        return def is null ? null : Present(def, isBoss);
    }

    static HeroDef? FindReplacement()
    {
        for (var i = 0; i < RANDOM_TRIES; i++)
            if (HeroMgr.GetRandomDef(UnitClass.HERO) is { } random && CanDisplayModel(random)) return random;
        // Reached when no try gave a hero that can be shown. The default is not tested for its
        // model, and a null definition passes up as null, so nobody is presented.
        var id = GameCore.Configuration["DefaultLoadingHero"];
        Log.Warn($"GetLoadingHeroInfo use default hero: {id}");
        return HeroMgr.GetDef(id);
    }

    static UILoadingHeroInfo Present(HeroDef def, bool isBoss) => new()
    {
        model = def.GetModel(1, 0, 0),
        name = def.DisplayName,
        profession = isBoss ? $"{UIUtility.GetLocal(HeroMgr.GetElementLoc(def.element))} {UIUtility.GetLocal("HERO/BOSS_PROF")}" : def.Profession,
        story = def.Story != "" ? def.Story : def.Description,      // of troops no stories are told
        unitClass = def.unitClass,
        attackPowerRate = "STATS/BASICATTACK",
        attackSpeedRate = "STATS/BASICATTACKCYCLETIME",
        healthRate = "STATS/HEALTH",
        defenseRate = "STATS/DEFENSE",
        commmandRate = "STATS/COMMAND",
        energyGenRate = "STATS/ENERGYGEN",
        attackPowerRateIcon = HeroStatsRating.GetHeroBasicAttackDamageIcon(def.id, false),
        attackSpeedRateIcon = HeroStatsRating.GetHeroBasicAttackCycleTimeIcon(def.id, false),
        healthRateIcon = HeroStatsRating.GetHeroHealthIcon(def.id, false),
        defenseRateIcon = HeroStatsRating.GetHeroDefenseIcon(def.id, false),
        commmandRateIcon = HeroStatsRating.GetHeroCommandIcon(def.id, false),
    };

    static bool CanDisplayModel(HeroDef? def)
    {
        if (def?.GetModel(1, 0, 0) is not { Length: > 0 } model) return false;
        // Once the additional update is done, a non-empty model name is enough. Before that, the
        // model's own bundle must be Ready or Builtin.
        if (ResourceMgr.Instance is { IsAddUpdateDone: true }) return true;
        return QUtility.GetCharacterAssetBundleName(model) is { Length: > 0 } bundle
            && ResourceMgr.GetAssetBundleStatus(bundle) is ResourceMgr.AssetStatus.Ready or ResourceMgr.AssetStatus.Builtin;
    }

    static (string? HeroId, bool IsBoss) GetBossOrFirstHero()
    {
        var kind = CombatMgr.Instance.Kind;
        if (kind.IsAgainstPlayer)
            foreach (var enemy in CombatMgr.Instance.EnemyHeroes)
                if (enemy.memHero is { } hero && HeroMgr.GetUnitClass(hero.id) == UnitClass.HERO) return (hero.id, enemy.isBoss);

        // Also reached against a player when no enemy counts as a hero. A boss wins over a hero
        // and a hero over a troop, whatever their order in the encounter. With no match the id is
        // null and the boss flag false.
        var units = Encounters.Instance.GetEncounterData(kind.Encounter ?? "");
        var unit = units.FirstOrDefault(entry => entry.IsBoss)
            ?? units.FirstOrDefault(entry => HeroMgr.GetUnitClass(entry.UnitId) == UnitClass.HERO)
            ?? units.FirstOrDefault(entry => HeroMgr.GetUnitClass(entry.UnitId) == UnitClass.TROOP);
        return (unit?.UnitId, unit?.IsBoss ?? false);
    }
}
