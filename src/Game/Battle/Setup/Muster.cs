/*
 * Turns the lists of a battle into an ordered, lazy series of steps, each to be run as soon as it
 * is drawn. Recorded serves a playback and trusts the recorded cells; Live serves a battle to be
 * fought and first lets a DeployHelper settle who stands where. Heroes, towers and field units are
 * told apart by the type in their definition, and spells are left to SpellBots. Live goes through
 * enemies, players, field units and the defending line-up in that order, and the setup inside each
 * group runs only when its first step is asked for.
 */
namespace Quarnel;

/// <summary>Who comes onto the field, where, and in which order. Each step creates one army.</summary>
sealed class Muster(CombatMgr battle)
{
    /// <summary>
    /// Used when there is no spell area to measure.
    /// </summary>
    const int USUAL_SPELL_GRID_WIDTH = 4;

    readonly DeployGridPosition m_spellOffset = Battlefield.SpellGridOffset;

    ArmyFactory Factory => battle.Factory;
    IEnumerable<BattleHero> BothSides => battle.PlayerHeroes.Concat(battle.EnemyHeroes);

    /// <summary>
    /// An unknown or missing id gives UNIT_NONE, which is neither army nor field unit, so such
    /// entries get no step of their own.
    /// </summary>
    public static UnitType TypeOf(string? unitId) => HeroMgr.GetDef(unitId)?.type ?? UnitType.UNIT_NONE;

    public static bool IsArmy(string? unitId) => TypeOf(unitId) is UnitType.UNIT_TOWER or UnitType.UNIT_INFANTRY or UnitType.UNIT_ARCHER;

    public static bool IsFieldUnit(string? unitId) => TypeOf(unitId) is UnitType.UNIT_TRAP or UnitType.UNIT_BARRIER;

    /// <summary>
    /// An estimate for the loading bar only. An objective installs its whole realm in one step
    /// though each enemy is counted here, and ids without a definition count too.
    /// </summary>
    public int Count() => BothSides.Select(hero => hero.memHero?.id).Concat(battle.Defence.Units.Select(unit => unit.id))
        .Count(id => TypeOf(id) != UnitType.UNIT_SPELL);

    /// <summary>
    /// Bosses on either side's list are left out of the maximum. With nobody left the answer is 0,
    /// where Max alone would throw.
    /// </summary>
    public int HighestHealth() => BothSides.Where(hero => hero is { isBoss: false, memHero: not null }).Select(hero => new Hero(hero.memHero!))
        .Concat(battle.Defence.Heroes)
        .Where(hero => hero.Def is not null)
        .Select(hero => (int)hero.Stats.GetForceFloat(HeroStatsEnum.Health))
        .DefaultIfEmpty().Max();

    /// <summary>From a stream's header.</summary>
    public IEnumerable<Action> Recorded()
    {
        // Being in an iterator, this runs when the first step is drawn and not when Recorded is
        // called.
        CombatMgr.NotifyDeployFinished();
        if (battle.Kind.HasObjective) yield return () => RealmMgr.Instance.InstallRealm(battle.RealmId, battle.EnemyHeroes);
        else
            foreach (var hero in Armies(battle.EnemyHeroes).Where(CombatMgr.BattleHeroValid))
                yield return () => Factory.CreateRecordedArmy(hero, Team.TEAM_ENEMY);
        foreach (var hero in Armies(battle.PlayerHeroes).Where(CombatMgr.BattleHeroValid))
            yield return () => Factory.CreateRecordedArmy(hero, Team.TEAM_FRIEND);
        foreach (var unit in FieldUnits(battle.PlayerHeroes).Where(CombatMgr.BattleHeroValid))
            yield return () => CreateFieldUnit(unit, Team.TEAM_FRIEND, unit.row, unit.column);
        foreach (var unit in FieldUnits(battle.EnemyHeroes).Where(CombatMgr.BattleHeroValid))
            yield return () => CreateFieldUnit(unit, Team.TEAM_ENEMY, unit.row, unit.column);
    }

    /// <summary>
    /// Concat starts a group only when the one before is used up. As the installer runs each step
    /// at once, the enemies exist before Players sets up DeployMgr.
    /// </summary>
    public IEnumerable<Action> Live() => Enemies().Concat(Players()).Concat(FieldUnitsOfBothSides()).Concat(battle.Defence.Placements(m_spellOffset));

    /// <summary>
    /// A new list with the same hero objects: a row or column written through it shows in the
    /// battle's own list.
    /// </summary>
    static List<BattleHero> Armies(List<BattleHero> side) => side.FindAll(hero => IsArmy(hero.memHero?.id));

    static List<BattleHero> FieldUnits(List<BattleHero> side) => side.FindAll(hero => IsFieldUnit(hero.memHero?.id));

    static DeployHelper NewAssigner() => new(DeployHelper.MAX_DEPLOY_ROW, DeployHelper.MAX_DEPLOY_COL);

    IEnumerable<Action> Enemies()
    {
        // While a defending line-up is edited, no battle team of the player is to be the current
        // one.
        if (battle.Defence.LineUp is not null) PlayerMgr.GetLocalPlayer()?.Teams.SetCurrent(BattleTeamType.BattleTeam_None);
        if (battle.Kind.HasObjective)
        {
            yield return () => RealmMgr.Instance.InstallRealm(battle.RealmId, null);
            yield break;
        }

        // Designed encounters may stand anywhere; another player's armies stay within the grid.
        var mayStandOutside = !battle.IsPvP && !battle.IsTournament;
        var enemies = Armies(battle.EnemyHeroes);
        var cells = NewAssigner();
        // All wishes go in before any cell is read, so the first enemy is created knowing the
        // later ones. The index is the key in both loops, so the list must not change between
        // them.
        foreach (var (index, hero) in enemies.Index()) cells.Insert(index, hero.row, hero.column, TypeOf(hero.memHero!.id), mayStandOutside);
        foreach (var (index, hero) in enemies.Index())
        {
            // Whoever gets no cell keeps the row and column he came with.
            if (cells.GetLocation(index, out var row, out var column))
            {
                hero.row = row;
                hero.column = column;
            }
            yield return () => Factory.CreateEnemyArmy(hero);
        }
    }

    IEnumerable<Action> Players()
    {
        SetTutorialConditions();
        // These resets come before the first player step, since the armies are placed in the area
        // that DeployMgr holds.
        DeployMgr.Instance.Init(battle.Field.IsDeployDefender);
        Factory.ResetDeployLogic();
        battle.Defence.ResetDeployLogic();
        foreach (var hero in Armies(battle.PlayerHeroes)) yield return () => Factory.CreatePlayerArmy(hero, DeployMgr.Instance.armyDeployArea);
    }

    /// <summary>Both sides share one grid, whose columns each counts from its own end.</summary>
    IEnumerable<Action> FieldUnitsOfBothSides()
    {
        var width = Battlefield.SpellArea?.gridSizeX ?? USUAL_SPELL_GRID_WIDTH;
        // With a width of 4 the enemy's column 0 becomes 3 and his column 3 becomes 0. Done twice
        // it gives back the first number, so the same function serves for both directions.
        int Mirror(Team team, int column) => team == Team.TEAM_ENEMY ? width - 1 - column : column;

        var units = FieldUnits(battle.PlayerHeroes).Select(unit => (unit, Team.TEAM_FRIEND))
            .Concat(FieldUnits(battle.EnemyHeroes).Select(unit => (unit, Team.TEAM_ENEMY))).ToList();
        var cells = NewAssigner();
        // Enemy columns are mirrored on the way in, so that two units of opposite sides on one
        // cell are seen to collide.
        foreach (var (index, (unit, team)) in units.Index())
            cells.Insert(index, unit.row, Mirror(team, unit.column), TypeOf(unit.memHero!.id), false);
        foreach (var (index, (unit, team)) in units.Index())
        {
            var hasCell = cells.GetLocation(index, out var row, out var column);
            // A cell from the grid is mirrored back into the side's own count. The unit's own
            // column never left that count and goes in as it is.
            yield return () => CreateFieldUnit(unit, team, hasCell ? row : unit.row, hasCell ? Mirror(team, column) : unit.column);
        }
    }

    void CreateFieldUnit(BattleHero unit, Team team, int row, int column) =>
        Factory.CreateSpellUnitArmy(unit, team, row + m_spellOffset.y, column + m_spellOffset.x);

    void SetTutorialConditions()
    {
        TutorialMgr.Instance.SetEventCondition(TutorialEventCondition.In_Battle);
        // The general condition is set first and the lesson's own is added to it.
        var kind = battle.Kind.LessonCondition;
        if (kind != TutorialEventCondition.None) TutorialMgr.Instance.AddEventCondition(kind);
    }
}
