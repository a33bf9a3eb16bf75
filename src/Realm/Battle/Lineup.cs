using Quarnel.Content;
using static net.quarnel.proto.AbilitySlot;

namespace Quarnel.Realm;

/// <summary>Who stands on a side when a battle begins, in every mode.</summary>
static class Lineup
{
    /// <summary>A saved team on the attack. A kind of battle that never had one takes the team of the road.</summary>
    /// <param name="secondaryType">Tells several teams of one type apart, such as those of dungeons.</param>
    /// <exception cref="Refusal">There is nobody in it, or somebody whom this mode does not allow.</exception>
    public static List<BattleHero> Team(Player player, BattleMode mode, BattleTeamType type, string secondaryType = "")
    {
        var team = TeamOf(player, type, secondaryType) ?? TeamOf(player, BattleTeamType.BattleTeam_Campaign, "");
        var fighters = new List<BattleHero>();
        foreach (var member in team?.heroes ?? [])
        {
            var lent = Guardians.IsLent(member.unitId) ? Guardians.Demand(player, mode, member.unitId) : null;
            if ((lent ?? player.FindUnit(member.unitId)) is not { } unit) continue;
            if (IsLocked(unit, mode, "BattleModeLock") || player.Data.level < TypeOf(unit).Int("RequireLv"))
                throw new Refusal(ErrorCode.UNIT_TYPE_LOCKED);
            var fighter = Fighter(unit, lent is null ? player : null);
            if (member.hasValidPos) (fighter.row, fighter.column) = (member.row, member.column);
            fighters.Add(fighter);
        }
        return fighters.Count > 0 ? fighters : throw new Refusal(ErrorCode.BATTLE_TEAM_NOT_EXIST);
    }

    /// <summary>A defence as its owner has placed it. Units that are gone since, or that this mode does not allow, stay away.</summary>
    public static List<BattleHero> Defence(Player owner, BattleMode mode, DefenderInfo defence)
    {
        var fighters = new List<BattleHero>();
        foreach (var member in defence.units)
        {
            if (owner.FindUnit(member.id) is not { } unit || !MayDefend(unit, mode)) continue;
            var fighter = Fighter(unit, owner);
            (fighter.row, fighter.column) = (member.row, member.column);
            fighter.activeAbilityOff = member.activeAbilityOff;
            fighters.Add(fighter);
        }
        return fighters;
    }

    public static bool MayDefend(MemHero unit, BattleMode mode) => !IsLocked(unit, mode, "DefenseModeLock");

    /// <summary>The enemies of an encounter such as "C1_E1".</summary>
    /// <param name="addition">What a higher tier adds to their levels and stars.</param>
    public static List<BattleHero> Encounter(string name, SheetRow? addition = null)
    {
        var fighters = RowsOf(name).Select(row => Enemy(row, addition)).ToList();
        return fighters.Count > 0 ? fighters : throw new Refusal(ErrorCode.ENCOUNTER_NOT_EXIST);
    }

    /// <summary>The enemies of an encounter with other levels and stars, in its order.</summary>
    public static List<BattleHero> Grown(string name, IReadOnlyList<DailyChallengeHeroDifference> heroes) =>
        [.. RowsOf(name).Select((row, index) => Enemy(row, grown: heroes.ElementAtOrDefault(index)))];

    public static IEnumerable<SheetRow> RowsOf(string encounter) =>
        Design.Rows("Encounters").Where(row => encounter.Equals($"{row.Tab}_{row["Encounter ID"]}", StringComparison.OrdinalIgnoreCase));

    public static BattleHero Enemy(SheetRow row, SheetRow? addition = null, DailyChallengeHeroDifference? grown = null)
    {
        int Raised(string column) => row.Int(column) + (addition?.Int(column) ?? 0);

        var unit = new MemHero { id = row["Unit ID"], level = grown?.level ?? Raised("Level"), star = grown?.star ?? Raised("Star Rating") };
        unit.state = HeroState.HERO_STATE_READY;
        unit.abilities.AddRange(Growth.Abilities(Growth.Definition(unit.id), slot => (AbilitySlot)slot switch
        {
            AS_Default => Raised("Default Ability Level"),
            AS_Passive => Raised("Passive Ability Level"),
            _ => Raised("Active Ability Level"),
        }));
        if (row["Command Ability"] is { Length: > 0 } command)
            unit.abilities.Add(new() { ability = command, level = 1, slot = (int)AS_Command });
        if (row["Artifact"] is { Length: > 0 } artifact)
            unit.artifact = new()
            {
                name = artifact,
                level = row.Int("Artifact Level"),
                star = row.Int("Artifact Star Rating"),
                abilityLevel = row.Int("Artifact Ability Level"),
            };
        var fighter = Fighter(unit, owner: null);
        (fighter.row, fighter.column) = (row.Int("Row"), row.Int("Column"));
        fighter.isBoss = row.Bool("Boss");
        return fighter;
    }

    /// <summary>A copy of a unit with all that it can do in a battle, not yet placed.</summary>
    /// <param name="owner">Null for a unit of the design, or a lent one that is to fight without what its owner has learnt.</param>
    public static BattleHero Fighter(MemHero unit, Player? owner)
    {
        var fighter = new BattleHero { memHero = Packing.Copy(unit) };
        fighter.memHero.power = Growth.Power(unit);
        fighter.abilities.AddRange(FighterAbilities.Of(fighter.memHero, owner));
        return fighter;
    }

    static BattleTeam? TeamOf(Player player, BattleTeamType type, string secondaryType) =>
        player.Data.battleTeam.Find(team => team.type == type && team.secondaryType == secondaryType);

    static SheetRow TypeOf(MemHero unit) => Design.Row("UnitInfo", Growth.Definition(unit.id)["Hero Class"]);

    static bool IsLocked(MemHero unit, BattleMode mode, string column) =>
        TypeOf(unit).List(column).Any(name => Enum.TryParse<BattleMode>(name, out var locked) && locked == mode);
}
