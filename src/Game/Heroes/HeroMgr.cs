namespace Quarnel;

/// <summary>
/// Every unit that the player owns, and the design of all that exist. These are the game's; each player object has a manager
/// of its own, which tells of changes.
/// </summary>
public sealed partial class HeroMgr
{
    sealed class Shared
    {
        public readonly Dictionary<UnitClass, Dictionary<string, Hero>> m_unitList = [];
        public List<UnitOnUseInfos> m_UnitOnUseInfoList = [];
        public int Changes;

        public readonly Dictionary<string, HeroDef> m_heroDef = [];
        public readonly Dictionary<string, HeroStatsDef> m_heroStatsDef = [];
        public HeroStarInfo[] m_heroStarInfo = [];
        public HeroXpInfo[] m_heroXpInfo = [];
        public readonly Dictionary<string, HeroRaceInfo> m_heroRace = [];
        public readonly Dictionary<Rarity, HeroRarityDef> m_rarityDef = [];
        public readonly Dictionary<string, HeroSkinDef> m_heroSkinDef = [];
        public readonly Dictionary<string, SortedDictionary<int, HeroSkinDef>> m_heroSkinDefByHeroId = [];

        public Action<UIHeroChangeRuneInfo>? heroChangeRune;
        public Action<UIHeroChangeTacticsInfo>? heroChangeTactics;
    }

    static Shared S => World.State<Shared>();

    /// <summary>Grows with every change to a unit or an artifact. Whoever has described one sees by it that the words are old.</summary>
    public static int Changes => S.Changes;

    public static void Init()
    {
        Reset();
        LoadFromDesignSheets();
        UnitPower.InitEvaluatePowerConfig();
    }

    /// <summary>Races, rarities and who is busy elsewhere outlast it.</summary>
    public static void Reset()
    {
        var s = S;
        s.m_heroStarInfo = [];
        s.m_heroXpInfo = [];
        s.m_heroDef.Clear();
        s.m_heroStatsDef.Clear();
        s.m_heroSkinDef.Clear();
        s.m_heroSkinDefByHeroId.Clear();
        s.m_unitList.Clear();
    }

    /// <summary>The registered unit; or, if wished, one to show for a unit that the player does not have.</summary>
    public static Hero? GetUnit(string id, bool create)
    {
        if (GetDef(id) is not { } def)
        {
            Log.Warn($"can not find Def id={id}");
            return null;
        }
        return UnitsOf(def.unitClass).GetValueOrDefault(id) ?? (create ? MakeDefault(id, def) : null);
    }

    public static MemHero? GetMemHero(string id) =>
        GetDef(id) is { } def ? UnitsOf(def.unitClass).GetValueOrDefault(id)?.info : null;

    /// <summary>The unit of the highest level whose id contains the given one.</summary>
    public static Hero? GetHeroByID(string id, UnitClass unitClass, bool create)
    {
        if (GetDef(id) is null)
        {
            Log.Warn($"can not find Def id={id}");
            return null;
        }
        if (!S.m_unitList.TryGetValue(unitClass, out var units)) return null;
        Hero? best = null;
        foreach (var (key, unit) in units)
            if (key.Contains(id, StringComparison.Ordinal) && (best is null || unit.info.level > best.info.level)) best = unit;
        return best ?? GetUnit(id, create);
    }

    /// <summary>A new list; every class for UC_NONE, null for UC_END.</summary>
    public static List<Hero>? GetAllUnit(UnitClass unitClass) => unitClass switch
    {
        UnitClass.UC_END => null,
        UnitClass.UC_NONE => [.. S.m_unitList.Values.SelectMany(units => units.Values)],
        _ => [.. UnitsOf(unitClass).Values],
    };

    public static IReadOnlyCollection<Hero> GetAllHero() => UnitsOf(UnitClass.HERO).Values;

    public static IReadOnlyCollection<Hero> GetAllTroop() => UnitsOf(UnitClass.TROOP).Values;

    public static List<Hero>? GetUnitListByScreenType(ScreenUnitType type) => GetAllUnit(ConvertScreenTypeToUnitClass(type));

    /// <summary>What the unit or artifact is busy with elsewhere.</summary>
    public static UnitOnUseState GetUnitOnUseState(string id)
    {
        foreach (var group in S.m_UnitOnUseInfoList)
            if (group.ids.Contains(id)) return group.state;
        var isWorn = id.Contains('*') && ArtifactMgr.GetArtifact(id) is { ownerId: not "" };
        return isWorn ? UnitOnUseState.UnitState_OnEquiped : UnitOnUseState.UnitState_Valid;
    }

    /// <summary>A unit among rewards joins the company, ready to be fielded. Of all else the realm's news tells.</summary>
    public static void Enlist(GameThingInfo reward)
    {
        if (reward is not { thing: GameThing.GameHero, unit: { } unit }) return;
        unit.state = HeroState.HERO_STATE_READY;
        PlayerMgr.GetLocalPlayer()?.HeroMgr.AddUnit(new(unit), true, UnitClass.UC_NONE);
        PlayerSnapshot.Instance.ResetCurrentHero();
        EventTriggerMgr.Instance.NotifyGameEventTrigger(GameEventType.GAME_EVENT_TYPE_ACQUIREHEROES, new(reward.key ?? ""));
    }

    /// <summary>A unit that is registered already stays as it is, and is told of all the same.</summary>
    public void AddUnit(Hero hero, bool notify, UnitClass unitClass)
    {
        if (unitClass == UnitClass.UC_NONE)
        {
            if (hero.Def is not { } def)
            {
                Log.Error($"HeroMgr - Hero does not exist: {hero.info.id}");
                return;
            }
            unitClass = def.unitClass;
        }
        var sentPower = hero.info.power;
        hero.UpdatePower();
        if (hero.info.power != sentPower) Log.Warn("unit power is not correct");

        var isNew = UnitsOf(unitClass).TryAdd(hero.info.id, hero);
        NoteChange();
        if (isNew && hero.IsReady) onUnlockedHeroAdd?.Invoke(hero);
        if (notify) DirtyNewHero(hero);
        else Dirty();
    }

    /// <summary>What the unit wore goes back to the player, and its places in the teams are free.</summary>
    public void RemoveUnit(string id)
    {
        if (GetUnit(id, false) is not { } unit)
        {
            Log.Error("cannot find unit");
            return;
        }
        if (unit.info.artifact is { } artifact)
        {
            artifact.ownerId = "";
            ArtifactMgr.AddArtifact(artifact);
        }
        if (PlayerMgr.GetLocalPlayer() is { } player)
        {
            foreach (var rune in unit.info.runes) player.AddRune(rune, false);
            foreach (var tactics in unit.TacticsData?.tactics ?? []) player.AddTactics(tactics, false);
            player.Teams.Remove(id);
        }
        UnitsOf(unit.Def!.unitClass).Remove(id);
        NoteChange();
        Dirty();
    }

    public static void ClearAllUnits()
    {
        NoteChange();
        S.m_unitList.Clear();
    }

    public static bool UpdateUnitLike(string unitId, bool value)
    {
        if (GetMemHero(unitId) is not { } unit) return false;
        unit.like = value;
        NoteChange();
        return true;
    }

    /// <summary>Battles hold no units back.</summary>
    public void ReleaseFromBattleIf(long battleId) { }

    static Dictionary<string, Hero> UnitsOf(UnitClass unitClass)
    {
        var all = S.m_unitList;
        if (!all.TryGetValue(unitClass, out var units)) all.Add(unitClass, units = []);
        return units;
    }

    static Hero MakeDefault(string id, HeroDef def)
    {
        var unit = new MemHero { id = id, exp = 0, level = 1, star = def.defaultStarRating, state = HeroState.HERO_STATE_INACTIVE };
        foreach (var slot in MAIN_SLOTS)
            if (def.GetAbility((int)slot) != "") unit.abilities.Add(new() { slot = (int)slot, level = 1 });
        if (def.artifact != "") unit.artifact = ArtifactMgr.GetDefaultArtifact(def.artifact) ?? new() { id = 0, level = 1, exp = 0, abilityLevel = 1 };
        return new(unit);
    }
}
