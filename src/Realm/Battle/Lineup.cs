using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>Who stands on which side when a battle begins.</summary>
static class Lineup
{
    const int KINSHIP = 12;

    /// <summary>The player's saved team for a kind of battle; a kind that never had one takes the team of the road.</summary>
    public static IEnumerable<BattleHero> Own(Player player, BattleTeamType type)
    {
        var team = TeamOf(player, type) ?? TeamOf(player, BattleTeamType.BattleTeam_Campaign) ?? throw new Refusal(ErrorCode.BATTLE_TEAM_NOT_EXIST);
        foreach (var member in team.heroes)
            if (player.FindUnit(member.unitId) is { } unit)
                yield return Fighter(unit, member.hasValidPos ? (member.row, member.column) : null, unit.abilities);
    }

    /// <summary>The enemies of an encounter such as "C1_E1", stronger on a higher tier.</summary>
    public static IEnumerable<BattleHero> Enemies(string encounter, SheetRow? addition = null)
    {
        var (chapter, name) = encounter.Split('_', 2) is [var first, var rest] ? (first, rest) : (encounter, "");
        foreach (var row in Design.Rows("Encounters").Where(row => row.Tab == chapter && row["Encounter ID"] == name))
        {
            var unit = Enemy(row, addition);
            var fighter = Fighter(unit, (row.Int("Row"), row.Int("Column")), unit.abilities);
            fighter.isBoss = row.Bool("Boss");
            yield return fighter;
        }
    }

    /// <summary>Numbers the fighters of both sides.</summary>
    public static void Enter(MsgCombatInitRsp battle, IEnumerable<BattleHero> own, IEnumerable<BattleHero> enemies)
    {
        battle.playerHeroes.AddRange(own);
        battle.configuredHeros.AddRange(enemies);
        foreach (var (index, fighter) in battle.playerHeroes.Concat(battle.configuredHeros).Index()) fighter.heroId = index + 1;
        if (battle.playerHeroes.Count == 0) throw new Refusal(ErrorCode.BATTLE_TEAM_NOT_EXIST);
        if (battle.configuredHeros.Count == 0) throw new Refusal(ErrorCode.ENCOUNTER_NOT_EXIST);
    }

    public static BattleHero Fighter(MemHero unit, (int Row, int Column)? place, IEnumerable<AbilityInfo> abilities)
    {
        var fighter = new BattleHero { memHero = unit };
        if (place is { } at) (fighter.row, fighter.column) = at;
        fighter.abilities.AddRange(abilities);
        if (Design.Find("HeroRaceInfo", Growth.Definition(unit.id)["Race"]) is { } wood)
            fighter.abilities.Add(new() { ability = wood["Ability"], level = wood.Int("Ability Level", 1), slot = KINSHIP });
        return fighter;
    }

    static MemHero Enemy(SheetRow row, SheetRow? addition)
    {
        int With(string column, string added) => row.Int(column) + (addition?.Int(added) ?? 0);
        var unit = new MemHero { id = row["Unit ID"], level = With("Level", "Level"), star = With("Star Rating", "Star Rating"), state = HeroState.HERO_STATE_READY };
        unit.abilities.AddRange(Growth.Abilities(Growth.Definition(unit.id), slot => slot switch
        {
            1 => With("Default Ability Level", "Default Ability Level"),
            5 => With("Passive Ability Level", "Passive Ability Level"),
            _ => With("Active Ability Level", "Active Ability Level"),
        }));
        return unit;
    }

    static BattleTeam? TeamOf(Player player, BattleTeamType type) => player.Data.battleTeam.Find(team => team.type == type);
}
