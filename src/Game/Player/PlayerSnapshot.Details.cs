/*
 * Builds the full description of the unit that is looked at, be it a hero or an artifact.
 * LoadUnitInfo picks the id, a preset one before the one at currentUnitIndex, and hands it to
 * GetHeroInfo or, on the artifact screen, to SetArtifactUnitInfo. The result is kept in
 * m_currentUnit, which the CurrentUnit property hands out until HeroMgr.Changes differs from
 * m_described. Both ways count stones, experience and summon state with the same helpers.
 */
namespace Quarnel;

public partial class PlayerSnapshot
{
    /// <summary>Describes the unit that is looked at.</summary>
    public UIHeroInfo? LoadUnitInfo()
    {
        // Noted before anything is read, so that CurrentUnit does not load a unit it already has
        // again before the next change.
        m_described = HeroMgr.Changes;
        if (CurrentId is null) RefreshUnitLists(true, true);
        // Still no id after listing anew means that the list is empty. The caller gets a blank
        // description, and m_currentUnit stays as it was.
        if (CurrentId is null)
        {
            Log.Error("can not find hero");
            return new();
        }
        // Must come after the lists are filled, because TakePresetId searches sortedUnit and may
        // move currentUnitIndex.
        var id = TakePresetId() ?? CurrentId;
        if (curScreenType == ScreenUnitType.ARTIFACT) return SetArtifactUnitInfo(id);
        // An id without a design gives null and leaves m_currentUnit alone. Otherwise GetUnit may
        // create the unit, so one that the player lacks can be described too.
        return HeroMgr.GetDef(id) is null ? null : m_currentUnit = GetHeroInfo(GetUnit(id, true));
    }

    public UIHeroInfo? GetHeroInfo(Hero? hero)
    {
        if (hero?.Def is not { } def) return null;
        var info = hero.info;
        var weapon = ArtifactMgr.GetArtifactDef(info.artifact?.name)?.number ?? 0;
        var (model, stones) = (def.GetModel(info.star, info.skinSlot, weapon), StonesOf(def.id));
        var isReady = info.state == HeroState.HERO_STATE_READY;
        // A ready hero collects for his next star, any other for the star he would be summoned
        // with: at 3 stars that is the need of star 4 or of star 3.
        var need = HeroMgr.GetStarSummonNeed(isReady ? info.star + 1 : info.star);
        // A statue can be summoned whatever the stones say; other units that are not ready must
        // have enough of them.
        var canSummon = !isReady && (info.state == HeroState.HERO_STATE_STATUE || stones >= need);
        // READY and NONE are passed on as they are, and StateOf turns the other states into STATUE
        // or INACTIVE. The experience bar shows the part within the level: if info.exp is 1250 and
        // GetTotalXpFromLevel gives 1000, expCurrent is 250.
        return new()
        {
            id = info.id,
            heroState = isReady || info.state == HeroState.HERO_STATE_NONE ? info.state : StateOf(canSummon),
            powerValue = info.power,
            levelCurrent = info.level,
            like = info.like,
            unitClass = def.unitClass,
            unitType = def.type,
            skinSlot = info.skinSlot,
            model = model,
            bindTroopModel = def.unitClass == UnitClass.TROOP ? model : "",
            awakeningType = hero.AwakeningDisplay ?? "",
            icon = def.GetPortrait(info.skinSlot),
            preamble = def.Preamble,
            story = def.Story,
            description = def.Description,
            name = def.DisplayName,
            profession = def.Profession,
            artifact = info.artifact,
            iconRarity = def.RarityIcon,
            locTagRarityDesc = def.LocTagRarityDesc,
            rarity = def.rarity,
            element = def.element,
            star = info.star,
            levelMax = HeroMgr.GetStarInfo(info.star).maxLevel,
            expCurrent = info.exp - HeroMgr.GetTotalXpFromLevel(info.level),
            expMax = GetLevelSpan(info.level),
            evolveCurrent = stones,
            evolveMax = need,
            canEvolve = stones >= HeroMgr.GetStarSummonNeed(info.star + 1),
            canSummon = canSummon,
            abilities = ListAbilities(hero, def),
            stats = SnapshotUtility.GetStatsList(hero),
            raceInfo = hero.RaceInfo is { } race ? DescribeRace(hero, race) : null,
            tacticsData = hero.TacticsData,
        };
    }

    UIHeroInfo? SetArtifactUnitInfo(string nameId)
    {
        var name = ArtifactMgr.GetNameByNameIdOutId(nameId, out var id);
        var isHeld = id >= 1;
        // The player's own artifact is read by its number, one out of the catalogue by its name.
        // If design or artifact is lacking, the description from before is returned unchanged.
        if (ArtifactMgr.GetArtifactDef(name) is not { } def || (isHeld ? ArtifactMgr.GetArtifact(id) : ArtifactMgr.GetDefaultArtifact(name)) is not { } artifact)
            return m_currentUnit;
        var (stones, need) = (StonesOf(def.name), HeroMgr.GetStarSummonNeed(artifact.star + 1));
        // Summoning is measured against the artifact's present star, while need is for the star
        // after it. If star 1 takes 10 stones and star 2 takes 30, then 15 stones allow summoning
        // but not evolving.
        var canSummon = !isHeld && stones >= HeroMgr.GetStarSummonNeed(artifact.star);
        return m_currentUnit = new()
        {
            id = nameId,
            isArtifact = true,
            powerValue = ArtifactMgr.EvaluateArtifactPower(artifact),
            icon = def.icon,
            roleIcon = def.icon,
            model = def.model,
            story = def.story,
            description = def.story,
            name = def.name,
            levelCurrent = artifact.level,
            iconRarity = UIUtility.GetRarityIcon(def.rarity),
            rarity = def.rarity,
            star = artifact.star,
            levelMax = HeroMgr.GetStarInfo(artifact.star).maxLevel,
            expCurrent = artifact.exp - HeroMgr.GetTotalXpFromLevel(artifact.level),
            expMax = GetLevelSpan(artifact.level),
            evolveCurrent = stones,
            evolveMax = need,
            canEvolve = stones >= need,
            canSummon = canSummon,
            heroState = isHeld ? HeroState.HERO_STATE_READY : StateOf(canSummon),
            abilities = SnapshotUtility.CreatAbilityInfo(def.ability, artifact.abilityLevel, artifact) is { } ability ? [ability] : [],
            stats = SnapshotUtility.GetArtifactStatsEntry(artifact),
        };
    }

    /// <summary>A unit that somebody has asked for beforehand goes first, once, listed or not.</summary>
    string? TakePresetId()
    {
        if (S.s_preSetLoadHeroId is not { Length: > 0 } id) return null;
        // Cleared at once, so that the next load goes back to the unit at currentUnitIndex.
        S.s_preSetLoadHeroId = null;
        // An id that is not listed gives -1 and leaves the index where it was; the id is returned
        // all the same.
        if (sortedUnit!.LastIndexOf(id) is >= 0 and var index) currentUnitIndex = index;
        return id;
    }

    /// <summary>
    /// The last level has no next one to measure, so the bar gets its length from
    /// GetMaxLevelXpToNext.
    /// </summary>
    static int GetLevelSpan(int level) => HeroMgr.IsHeroLevelToNextExist(level) ? HeroMgr.GetXpToNextLevel(level) : HeroMgr.GetMaxLevelXpToNext();

    static UIHeroRaceInfo DescribeRace(Hero hero, HeroRaceInfo race) => new()
    {
        id = race.Id, name = UIUtility.GetLocal(race.LocalName), desc = UIUtility.GetLocal(race.LocalDesc), icon = race.Icon,
        abilityInfo = SnapshotUtility.CreateSynerAbilityInfo(hero),
    };
}
