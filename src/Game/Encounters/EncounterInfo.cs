/*
 * Describes one enemy unit of an encounter and turns it into the hero objects used elsewhere.
 * Reading has two steps: PreLoadSet takes the campaign, encounter id and boss mark and remembers
 * the sheet and row, and DoLoad reads the rest on demand. Until then the other fields hold their
 * defaults, so DoLoad has to come before ToMemHero or ToBattleHero. ToMemHero applies a tier's
 * additions; ToBattleHero builds on it without any.
 */
namespace Quarnel;

/// <summary>One unit of an encounter. Most of its row is read only when somebody asks for the encounter.</summary>
public sealed class EncounterInfo
{
    /// <summary>
    /// Slot numbers, which tie the levels stored by ToMemHero to the lookups in ToBattleHero.
    /// </summary>
    const int DEFAULT = 1, ACTIVE = 2, DEFAULT_PASSIVE = 3, COMMAND = 4, PASSIVE = 5, ARTIFACT = 6, AWAKENING = 11;

    public string CampaignId = "", EncounterId = "", UnitId = "";
    public int UnitLevel, Stars, Row, Column;
    public bool IsBoss, IsBossPartner, HasPreviewLayout;
    public int PreviewRow, PreviewColumn, DefaultAbilityLevel, ActiveAbilityLevel, PassiveAbilityLevel;
    public string CommandAbility = "", ArtifactID = "";
    public int ArtifactLevel, ArtifactStar, ArtifactAbilityLevel;

    Spreadsheet? m_unread;
    int m_row;

    /// <summary>
    /// A shallow copy is enough for numbers and strings. A copy of an unread row shares the sheet
    /// but loads for itself.
    /// </summary>
    public EncounterInfo Clone() => (EncounterInfo)MemberwiseClone();

    public void PreLoadSet(Spreadsheet ss, string tabName, int row)
    {
        CampaignId = tabName;
        EncounterId = ss.GetString(tabName, "Encounter ID", row, "");
        // Read early, so that Encounters can pick out the bosses without loading whole rows.
        IsBoss = ss.GetBool(tabName, "Boss", row, false);
        m_unread = ss;
        m_row = row;
    }

    public void DoLoad()
    {
        // Does nothing once the row has been read, so it can be called again at no cost.
        if (m_unread is { } sheet) LoadFrom(sheet, CampaignId, m_row);
    }

    public void LoadFrom(Spreadsheet ss, string tabName, int row)
    {
        PreLoadSet(ss, tabName, row);
        // PreLoadSet has just marked the row as unread; without this line DoLoad would read it
        // again at every call.
        m_unread = null;
        UnitId = ss.GetString(tabName, "Unit ID", row, "");
        UnitLevel = ss.GetInt(tabName, "Level", row, 0);
        Stars = ss.GetInt(tabName, "Star Rating", row, 0);
        Row = ss.GetInt(tabName, "Row", row, 0);
        Column = ss.GetInt(tabName, "Column", row, 0);
        // A boss is not also a partner, whatever the sheet says. This relies on PreLoadSet having
        // set IsBoss above.
        IsBossPartner = !IsBoss && ss.GetBool(tabName, "BossPartner", row, false);
        HasPreviewLayout = ss.GetBool(tabName, "Has Preview Layout", row, false);
        PreviewRow = ss.GetInt(tabName, "Preview Row", row, 0);
        PreviewColumn = ss.GetInt(tabName, "Preview Column", row, 0);
        DefaultAbilityLevel = ss.GetInt(tabName, "Default Ability Level", row, 0);
        ActiveAbilityLevel = ss.GetInt(tabName, "Active Ability Level", row, 0);
        PassiveAbilityLevel = ss.GetInt(tabName, "Passive Ability Level", row, 0);
        CommandAbility = ss.GetString(tabName, "Command Ability", row, "");
        ArtifactID = ss.GetString(tabName, "Artifact", row, "");
        ArtifactLevel = ss.GetInt(tabName, "Artifact Level", row, 0);
        ArtifactStar = ss.GetInt(tabName, "Artifact Star Rating", row, 0);
        ArtifactAbilityLevel = ss.GetInt(tabName, "Artifact Ability Level", row, 0);
    }

    /// <summary>None for a unit without a design.</summary>
    public MemHero? ToMemHero(EncounterTierAddtionInfo? tierAddition)
    {
        if (HeroMgr.GetDef(UnitId) is not { } def) return null;
        // No addition counts as one of zeros. A unit of level 20 with an addition of 5 becomes
        // level 25.
        var more = tierAddition ?? new();
        var unit = new MemHero { id = UnitId, level = UnitLevel + more.Level, star = Stars + more.StarRating };
        void Add(int slot, int level) => unit.abilities.Add(new() { slot = slot, level = level });

        // A default ability that cannot rise above level 1 gets no entry here; ToBattleHero still
        // lists it, as it goes by the definition.
        if (def.defaultAbility != "" && AbilityData.GetAbilityData(def.defaultAbility) is { MaxLevel: > 1 }) Add(DEFAULT, DefaultAbilityLevel + more.DefaultAbilityLevel);
        if (def.activeAbility != "") Add(ACTIVE, ActiveAbilityLevel + more.ActiveAbilityLevel);
        if (def.passiveAbility != "") Add(PASSIVE, PassiveAbilityLevel + more.PassiveAbilityLevel);
        // The command ability comes from the encounter row and not from the hero's definition, so
        // it is stored by name, and at level 1 on every tier.
        if (CommandAbility != "") unit.abilities.Add(new() { ability = CommandAbility, slot = COMMAND, level = 1 });
        if (MgrResAwakeningInfo.GetAwakeningByRank() is { Length: > 0 } type) unit.awakening = new() { awakenings = { type }, selected = type };
        // The artifact's values come straight from the row; tier additions do not change them.
        if (ArtifactID != "") unit.artifact = new() { name = ArtifactID, abilityLevel = ArtifactAbilityLevel, level = ArtifactLevel, star = ArtifactStar };
        return unit;
    }

    /// <summary>On the first tier, with every ability by its name.</summary>
    public BattleHero? ToBattleHero()
    {
        if (ToMemHero(null) is not { } unit || HeroMgr.GetDef(UnitId) is not { } def) return null;
        // Evaluated once the abilities, awakening and artifact are on the unit.
        unit.power = UnitPower.EvaluateHeroPower(unit);
        var hero = new BattleHero { column = Column, row = Row, isBoss = IsBoss, memHero = unit };
        void Add(int slot, string? ability, int level)
        {
            // Abilities without a name are left out, so the calls below need no checks of their
            // own.
            if (!string.IsNullOrEmpty(ability)) hero.abilities.Add(new() { ability = ability, slot = slot, level = level });
        }

        Add(DEFAULT, def.defaultAbility, HeroMgr.GetAbilityLevel(unit, DEFAULT));
        Add(ACTIVE, def.activeAbility, HeroMgr.GetAbilityLevel(unit, ACTIVE));
        Add(DEFAULT_PASSIVE, def.defaultPassiveAbility, HeroMgr.GetAbilityLevel(unit, ACTIVE));
        Add(PASSIVE, def.passiveAbility, HeroMgr.GetAbilityLevel(unit, PASSIVE));
        Add(COMMAND, CommandAbility, 1);
        Add(ARTIFACT, ArtifactMgr.GetArtifactDef(unit.artifact?.name)?.ability, ArtifactAbilityLevel);
        if (unit.awakening is { selected: { Length: > 0 } type }) Add(AWAKENING, MgrResAwakening.GetAwakeningAbilityFromType(type, UnitId), 1);
        return hero;
    }
}
