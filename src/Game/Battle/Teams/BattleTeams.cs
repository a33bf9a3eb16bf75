/*
 * Keeps, for each battle type and optional secondary type, the units the player fields and the
 * grid cell where each last stood. Teams come from the server with cells, or from the editor as a
 * TeamBaseInfo without them, in which case Update merges the new members with the old cells. The
 * deploy methods then write single cells, and SaveTeamDeploySettings sends the stored lists
 * through HeroMessage. Lookups by type go through GetTeamSettings, which files an empty team when
 * it finds none, so even reading can add an entry.
 */
namespace Quarnel;

/// <summary>The line-ups that the player has saved, one for each kind of battle.</summary>
public sealed class BattleTeams
{
    /// <summary>
    /// Keyed by ToTeamKey, where a null and an empty secondary type give the same key.
    /// </summary>
    readonly Dictionary<string, BattleTeamSettings> m_teams = [];

    public BattleTeamType CurrentBattleTeamType { get; private set; }
    public string? CurrentBattleTeamSecondaryType { get; private set; }

    /// <param name="secondaryType">Tells several teams of one kind apart, such as those of dungeons.</param>
    public static string ToTeamKey(BattleTeamType type, string? secondaryType) => string.IsNullOrEmpty(secondaryType) ? $"{type}" : $"{type}_{secondaryType}";

    /// <summary>Where the next battle's armies stood the last time.</summary>
    public BattleTeamSettings? GetCurrent() => GetTeamSettings(CurrentBattleTeamType, CurrentBattleTeamSecondaryType);

    public void SetCurrent(BattleTeamType type, string? secondaryType = null)
    {
        CurrentBattleTeamType = type;
        CurrentBattleTeamSecondaryType = secondaryType;
    }

    public void ClearAllTeams() => m_teams.Clear();

    /// <summary>The unit is the player's no more.</summary>
    public void Remove(string id)
    {
        foreach (var team in m_teams.Values) team.Remove(id);
    }

    /// <summary>Files a team that the server has sent.</summary>
    public void UpdateBattleTeams(BattleTeamType type, List<BattleTeamUnit> team, string? secondaryType)
    {
        var settings = new BattleTeamSettings();
        foreach (var unit in team) settings.MembersOf(HeroMgr.GetUnitClass(unit.unitId)).Add(new(unit));
        // Replaces the whole object, cells included, so settings fetched earlier no longer belong
        // to this type.
        m_teams[ToTeamKey(type, secondaryType)] = settings;
    }

    /// <summary>Takes over an edited team, which is the current one from then on. Members that stay keep their places.</summary>
    public void UpdateBattleTeams(BattleTeamType type, TeamBaseInfo team, bool save, string? secondaryType)
    {
        SetCurrent(type, secondaryType);
        // TeamOf is used here and not GetTeamSettings, so a campaign boss gets an entry of its
        // own; from then on GetTeamSettings finds that one and no longer falls back to the
        // campaign's.
        TeamOf(ToTeamKey(type, secondaryType)).Update(team);
        if (save) SaveTeamDeploySettings(type, secondaryType);
    }

    /// <summary>Null for what is no kind of battle. The bosses of the campaign are met with the campaign's team.</summary>
    public BattleTeamSettings? GetTeamSettings(BattleTeamType type, string? secondaryType)
    {
        if (type is <= BattleTeamType.BattleTeam_None or >= BattleTeamType.BattleTeam_Max) return null;
        var key = ToTeamKey(type, secondaryType);
        // The type's own entry has to be tried first, or a boss with its own team would be given
        // the campaign's. A boss without one shares the campaign's object itself, not a copy, so
        // cells placed for the boss change the campaign's team too.
        if (m_teams.TryGetValue(key, out var own)) return own;
        if (type >= BattleTeamType.BattleTeam_CampaignBoss_1) key = ToTeamKey(BattleTeamType.BattleTeam_Campaign, secondaryType);
        return TeamOf(key);
    }

    /// <summary>The saved team, for a battle's set-up.</summary>
    public TeamBaseInfo? GetTeam(BattleTeamType type, string? secondaryType)
    {
        if (GetTeamSettings(type, secondaryType) is not { } settings) return null;
        var team = new TeamBaseInfo();
        // The ability switch is not stored in these settings, so each member comes back with its
        // ability on.
        foreach (var unit in settings.All) team.AddUnit(new(unit.id, false));
        return team;
    }

    public void SaveTeamDeploySettings(BattleTeamType type, string? secondaryType)
    {
        if (GetTeamSettings(type, secondaryType) is not { } team) return;
        // The request names the type that was asked for, even where the lists come from the
        // campaign's team.
        HeroMessage.SendSaveBattleTeamReq(type, team.heroes, team.spellUnits, team.troops, secondaryType);
        Log.Info($"Team Deploy Settings saved [{type}]");
    }

    public void UpdateTeamDeploySettings(BattleTeamType type, string id, int pos_x, int pos_y, string? secondaryType) =>
        GetTeamSettings(type, secondaryType)?.Place(UnitClass.HERO, id, new(pos_x, pos_y));

    public void UpdateTeamTroopDeploySettings(BattleTeamType type, string id, int pos_x, int pos_y, string? secondaryType) =>
        GetTeamSettings(type, secondaryType)?.Place(UnitClass.TROOP, id, new(pos_x, pos_y));

    /// <summary>A spell's cell counts from its area's corner.</summary>
    public void UndateTeamUnitDeploySettings(BattleTeamType type, string id, int pos_x, int pos_y, string? secondaryType)
    {
        var area = DeployMgr.Instance.SpellDeployArea;
        // With an area offset of 3, a spell dropped at column 5 is stored as column 2. Without an
        // area the offset is 0 and the cell is stored as given.
        var cell = new DeployGridPosition(pos_x - (area?.gridOffsetX ?? 0), pos_y - (area?.gridOffsetY ?? 0));
        GetTeamSettings(type, secondaryType)?.Place(UnitClass.SPELL, id, cell);
    }

    BattleTeamSettings TeamOf(string key)
    {
        if (!m_teams.TryGetValue(key, out var team)) m_teams.Add(key, team = new());
        return team;
    }
}

/// <summary>A member of a team, and where it stood the last time.</summary>
public sealed class BattleTeamUnitSettings(string id)
{
    public readonly string id = id;
    /// <summary>
    /// Has a meaning only while hasValidPos is true; otherwise it is the default cell, which could
    /// be mistaken for a real one.
    /// </summary>
    public DeployGridPosition deployPos;
    public bool hasValidPos;

    public BattleTeamUnitSettings(string id, int column, int row) : this(id) => (deployPos, hasValidPos) = (new(column, row), true);

    public BattleTeamUnitSettings(BattleTeamUnit unit) : this(unit.unitId)
    {
        hasValidPos = unit.hasValidPos;
        if (hasValidPos) deployPos = new(unit.column, unit.row);
    }

    public BattleTeamUnit ToProtocol() => new() { unitId = id, column = deployPos.x, row = deployPos.y, hasValidPos = hasValidPos };

    public void ClearPos() => (deployPos, hasValidPos) = (default, false);

    public override string ToString() => $"{id},HasPos={hasValidPos},X={deployPos.x},Y={deployPos.y}";
}

/// <summary>One team.</summary>
public sealed class BattleTeamSettings
{
    /// <summary>
    /// Update puts new lists in these fields, so a list taken from here earlier goes stale after an
    /// edit.
    /// </summary>
    public List<BattleTeamUnitSettings> heroes = [], spellUnits = [], troops = [];

    /// <summary>
    /// Evaluated while it is being walked, so members must not be added or removed inside such a
    /// loop.
    /// </summary>
    public IEnumerable<BattleTeamUnitSettings> All => heroes.Concat(spellUnits).Concat(troops);

    public BattleTeamUnitSettings? Find(string id) => heroes.Find(unit => unit.id == id);
    public BattleTeamUnitSettings? FindUnit(string id) => spellUnits.Find(unit => unit.id == id);
    public BattleTeamUnitSettings? FindTroop(string id) => troops.Find(unit => unit.id == id);

    /// <summary>
    /// Whatever is neither hero nor spell lands among the troops, so callers never get null.
    /// </summary>
    public List<BattleTeamUnitSettings> MembersOf(UnitClass uc) => uc switch
    {
        UnitClass.HERO => heroes,
        UnitClass.SPELL => spellUnits,
        _ => troops,
    };

    public void Remove(string id)
    {
        foreach (var units in new[] { heroes, spellUnits, troops }) units.RemoveAll(unit => unit.id == id);
    }

    public void Update(TeamBaseInfo team)
    {
        heroes = Follow(heroes, team.GetUnits(UnitClass.HERO));
        spellUnits = Follow(spellUnits, team.GetUnits(UnitClass.SPELL));
        troops = Follow(troops, team.GetUnits(UnitClass.TROOP));
    }

    internal void Place(UnitClass uc, string id, DeployGridPosition cell)
    {
        var units = MembersOf(uc);
        var unit = units.Find(unit => unit.id == id);
        // A unit that is not yet in the team joins it by being placed.
        if (unit is null) units.Add(unit = new(id));
        (unit.deployPos, unit.hasValidPos) = (cell, true);
    }

    /// <summary>
    /// The new team decides membership and order, while a member that stays keeps its old object
    /// and with it its cell. From old [A, B] and new [B, C] comes B with its cell, then C without
    /// one, and A is gone. A null team gives an empty list.
    /// </summary>
    static List<BattleTeamUnitSettings> Follow(List<BattleTeamUnitSettings> old, List<TeamHeroInfo>? team) =>
        [.. (team ?? []).Select(member => old.Find(unit => unit.id == member.HeroId) ?? new(member.HeroId))];
}
