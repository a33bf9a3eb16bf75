/*
 * Keeps the defending line-up while its owner edits it, for one of three places: an alliance war
 * node, a tournament slot or a PvP chapter. Begin sets which place it is and picks the line-up;
 * Placements then yields the steps that put its units on the field, and the Place methods note the
 * created armies by unit id. SaveDefenderCfg reads the cells back from those armies and sends a
 * record to the service that fits the place. End, or a save that is no trial, drops the line-up,
 * and with it HasDefender turns false.
 */
namespace Quarnel;

/// <summary>The line-up that holds a place against other players, as its owner arranges it on the far side of the field.</summary>
public sealed class DefenderPlacement(CombatMgr battle)
{
    const int DEF_DEPLOY_MAX = 17, DEFEND_TOWER_ID = -10;

    /// <summary>
    /// Both go by unit id. They are kept apart because the cells of field units are saved with the
    /// spell grid's offset taken off, and those of heroes are not.
    /// </summary>
    readonly Dictionary<string, Army> m_defDeployArmy = [], m_defDeployUnits = [];
    readonly CenterDeployLogic m_defenderDeployLogic = new(isAttacker: false);
    /// <summary>
    /// Begin sets it to -10 and each reading lowers it first, so the first id given without a tower
    /// is -11, then -12.
    /// </summary>
    int m_towerArmyId;

    /// <summary>None outside the editor.</summary>
    public DefenderInfo? LineUp { get; private set; }

    /// <summary>The line-up as the team's editor reads it.</summary>
    public List<TeamHeroInfo> PreDefenderEditTeam { get; set; } = [];

    public int CurrentPvpChapter { get; private set; }
    public int SiegeFortressSlot { get; private set; } = -1;
    public string? AllianceWarNode { get; private set; }
    public AllianceWarPhase WarPhase { get; private set; }
    public int CurrentTournamentDefendSlot { get; private set; } = -1;
    public Element curElement { get; private set; }
    public Army? DefendTower { get; set; }

    /// <summary>
    /// This is asked first when saving, so a node wins over a tournament slot if both are set.
    /// </summary>
    public bool IsAllianceWarDefend => !string.IsNullOrEmpty(AllianceWarNode);
    public bool IsTournamentDefend => CurrentTournamentDefendSlot >= 0;
    public bool IsPvpDefend => !IsAllianceWarDefend && !IsTournamentDefend;
    public bool CanSaveCfg => HasDefender() && PlayerMgr.GetLocalPlayer() is not null;

    /// <summary>Without a tower, each reading is a new negative id.</summary>
    public int DefendTowerId => DefendTower.OrNone()?.ArmyId ?? --m_towerArmyId;

    /// <summary>
    /// Without a line-up this is a new empty list on each reading, so adding to it would change
    /// nothing.
    /// </summary>
    internal List<DefenderUnit> Units => LineUp?.units ?? [];
    /// <summary>
    /// Units whose id yields no hero are left out, so there may be fewer heroes than units.
    /// </summary>
    internal IEnumerable<Hero> Heroes => Units.Select(unit => HeroOf(unit.id)).OfType<Hero>();

    Battlefield Field => battle.Field;

    public bool HasDefender() => Units.Count > 0;

    public bool IsDefenderInField(string id) => m_defDeployArmy.ContainsKey(id);

    /// <summary>
    /// Lists the heroes only; placed traps and barriers are in the other dictionary.
    /// </summary>
    public List<string> GetDefenderIdList() => [.. m_defDeployArmy.Values.Select(army => army.MyHero.info.id)];

    /// <summary>Builds the field anew from another line-up.</summary>
    public void ReDeploy(DefenderInfo defInfo)
    {
        // Outside the deploy phase the call is ignored and the present line-up stays.
        if (!battle.IsInDeploy) return;
        CombatMgr.RemoveDeployIndicators();
        // Emptied along with the field: an entry left behind would let SaveDefenderCfg write down
        // the cell of an army from the earlier line-up.
        ForgetPlaced();
        DeployMgr.Instance.Clear();
        CombatObjMgr.Instance.Clear();
        LineUp = defInfo;
        // The install state comes last, as the new armies are made from the LineUp set just above.
        battle.GoTo(CombatMgr.k_installBattleState);
    }

    /// <param name="isTest">For a trial battle: the editor goes on afterwards.</param>
    public void SaveDefenderCfg(bool isTest)
    {
        // After a save that is no trial LineUp is null, so a second call ends here and sends no
        // empty record.
        if (LineUp is null) return;
        var record = new DefenderInfo();
        AddPlaced(record, m_defDeployArmy, default);
        // Placements adds this offset and saving takes it off again. With an offset of 5, a saved
        // row 2 is placed on row 7 and goes back into the record as 2.
        AddPlaced(record, m_defDeployUnits, Battlefield.SpellGridOffset);
        Send(record, isTest);
        if (!isTest) LineUp = null;
    }

    public void ResetPreEditTeam(bool canTest)
    {
        if (PlayerMgr.GetLocalPlayer() is not { } player) return;
        var lineUp = player.testDefInfo;
        // With canTest the trial line-up wins. Otherwise the chapter's team does, and the trial
        // one serves only when the chapter has none.
        if (lineUp is null || !canTest) lineUp = player.GetPvpChapterInfo(CurrentPvpChapter)?.defendTeam ?? lineUp;
        // Ids without a definition are dropped, so the editor's list can be shorter than the saved
        // team.
        var known = (lineUp?.units ?? []).Where(unit => HeroMgr.GetDef(unit.id) is not null);
        PreDefenderEditTeam = [.. known.Select(unit => new TeamHeroInfo(unit.id, unit.activeAbilityOff))];
    }

    public void PlaceDefenderHero(string id, int row, int column, BattleHero? battleHero)
    {
        if (m_defDeployArmy.Count > DEF_DEPLOY_MAX || HeroOf(id) is not { } hero) return;
        // The id is noted only when an army was really created. Placing the same id again replaces
        // its entry.
        if (Create(battleHero, hero, Field.GetDeployPosFor(Team.TEAM_ENEMY, row, column), spellUnit: false) is { } army) m_defDeployArmy[id] = army;
    }

    public void PlaceDefenderUnit(string id, int row, int column)
    {
        if (m_defDeployUnits.Count > DEF_DEPLOY_MAX || HeroMgr.GetUnit(id, false) is not { } unit) return;
        // Field units have no battle record of their own here, so a bare one is wrapped around the
        // unit's info.
        var record = new BattleHero { memHero = unit.info };
        if (Create(record, unit, Field.GetSpellPosFor(Team.TEAM_ENEMY, row, column), spellUnit: true) is { } army) m_defDeployUnits[id] = army;
    }

    public void AutoPlaceDefender(string heroId, BattleHero? battleHero)
    {
        if (HeroOf(heroId)?.Def is not { } def) return;
        // The deploy logic answers a point in the world. It is turned into a cell, y being the row
        // and x the column, so that the placing and the noting stay in PlaceDefenderHero.
        var position = m_defenderDeployLogic.GetPosition(heroId, DeployMgr.Instance.armyDeployArea, def.type);
        var cell = Field.GetDeployRelativePos(Team.TEAM_FRIEND, position);
        PlaceDefenderHero(heroId, cell.y, cell.x, battleHero);
    }

    public void AutoPlaceDefenderUnit(string heroId)
    {
        if (HeroMgr.GetUnit(heroId, false)?.Def is not { } def) return;
        // As for heroes, but the point is looked for in the spell area and not in the armies' one.
        var position = m_defenderDeployLogic.GetPosition(heroId, Battlefield.SpellArea, def.type);
        var cell = Field.GetDeploySpellRelativePos(Team.TEAM_FRIEND, position);
        PlaceDefenderUnit(heroId, cell.y, cell.x);
    }

    /// <summary>Answers the scene of the place that is defended, if it has one.</summary>
    internal string? Begin(DefenderInfo? overrideOne, int fortressSlot, string? allianceWarNodeSlot, AllianceWarPhase phase,
        int tournamentSlot, int pvpChapter)
    {
        SiegeFortressSlot = fortressSlot;
        AllianceWarNode = allianceWarNodeSlot;
        WarPhase = phase;
        CurrentTournamentDefendSlot = tournamentSlot;
        CurrentPvpChapter = pvpChapter;
        ForgetPlaced();
        // The caller's line-up comes first, then the player's trial one, then whatever was here
        // before. That last case lets an editor reopen with the same team.
        LineUp = overrideOne ?? PlayerMgr.GetLocalPlayer()?.testDefInfo ?? LineUp;
        DefendTower = null;
        m_towerArmyId = DEFEND_TOWER_ID;
        PreDefenderEditTeam = [.. Units.Select(unit => new TeamHeroInfo(unit.id, unit.activeAbilityOff))];
        Field.IsDeployDefender = true;

        var node = AllianceWarMgr.Instance.GetResAllianceWarNode(allianceWarNodeSlot);
        curElement = node?.element ?? default;
        // A tournament has a scene of its own and keeps the element of the node, if any. The
        // chapter is not looked at.
        if (IsTournamentDefend) return GameCore.Configuration.Get("PvPScene1", "");
        // Chapters count from 1; at 0 or below the node decides, and without a node the answer is
        // null.
        if (pvpChapter <= 0) return node?.sceneName;
        // The chapter's element replaces the node's, which stays only if the chapter is unknown.
        curElement = CampaignMgr.GetChapterInfo(pvpChapter)?.element ?? curElement;
        return GameCore.Configuration.Get($"PvPScene{pvpChapter}", "");
    }

    /// <summary>A battle is loaded, not an editor.</summary>
    internal void End()
    {
        Field.IsDeployDefender = false;
        LineUp = null;
    }

    internal void ResetDeployLogic() => m_defenderDeployLogic.Reset();

    /// <summary>Those who have a cell come first, so that the others get what is left.</summary>
    internal IEnumerable<Action> Placements(DeployGridPosition spellOffset)
    {
        // Cells count from 0, so row 0, column 0 is a real place. One negative number is enough to
        // mean none.
        static bool HasCell(DefenderUnit unit) => unit.row >= 0 && unit.column >= 0;

        // A lookup is filled at once, so the groups are fixed when the first step is asked for,
        // even though the steps run later. A key that nobody has gives an empty group and no
        // exception.
        var heroes = Units.Where(unit => Muster.IsArmy(unit.id)).ToLookup(HasCell);
        var fieldUnits = Units.Where(unit => Muster.IsFieldUnit(unit.id)).ToLookup(HasCell);
        foreach (var hero in heroes[true]) yield return () => PlaceDefenderHero(hero.id, hero.row, hero.column, null);
        foreach (var unit in fieldUnits[true]) yield return () => PlaceDefenderUnit(unit.id, unit.row + spellOffset.y, unit.column + spellOffset.x);
        foreach (var hero in heroes[false]) yield return () => AutoPlaceDefender(hero.id, null);
        foreach (var unit in fieldUnits[false]) yield return () => AutoPlaceDefenderUnit(unit.id);
    }

    /// <summary>
    /// Tournament defenders are the player's mirror heroes, so the same id leads to another hero
    /// there.
    /// </summary>
    Hero? HeroOf(string id) => IsTournamentDefend ? TournamentMgr.Instance.GetOwnMirrorHero(id) : HeroMgr.GetUnit(id, false);

    Army? Create(BattleHero? battleHero, Hero hero, Vector3 position, bool spellUnit)
    {
        // The armies stand at the enemy's positions but belong to the player, with his team's ids
        // and facing.
        const Team OWN = Team.TEAM_FRIEND;
        var id = CommandRunner.Instance.CreateHeroId(OWN);
        return battle.Factory.CreateArmy(battleHero, id, hero, position, Field.GetFacing(OWN), OWN, spellUnit: spellUnit);
    }

    void ForgetPlaced()
    {
        m_defDeployArmy.Clear();
        m_defDeployUnits.Clear();
    }

    void AddPlaced(DefenderInfo record, Dictionary<string, Army> placed, DeployGridPosition offset)
    {
        // Goes through the line-up and not the dictionary, so the record keeps the line-up's order
        // and leaves out whoever was not placed. The units are the same objects as in LineUp,
        // whose cells change too.
        foreach (var unit in Units)
        {
            if (!placed.TryGetValue(unit.id, out var army)) continue;
            unit.row = army.DeployRow - offset.y;
            unit.column = army.DeployColumn - offset.x;
            record.units.Add(unit);
        }
    }

    void Send(DefenderInfo record, bool isTest)
    {
        if (IsAllianceWarDefend)
        {
            // Once the time of the war is up, nothing is sent and nobody is told.
            if (AllianceWarMgr.Instance.finishTimeLeft > 0) AllianceMessage.SendAllianceWarSaveDefenseTeamReq(AllianceWarNode!, record);
        }
        else if (IsTournamentDefend)
        {
            TournamentMgr.Instance.UpdateDefender(CurrentTournamentDefendSlot, record);
            TournamentMessage.SendTournamentSaveDefenderTeamReq(CurrentTournamentDefendSlot, record);
        }
        else if (PlayerMgr.GetLocalPlayer() is { } player)
        {
            HeroMessage.SendSaveDefenderTeamReq(record, isTest, CurrentPvpChapter);
            // A trial is remembered, and a real save forgets it; otherwise Begin would prefer the
            // old trial to the team just saved.
            player.testDefInfo = isTest ? record : null;
            if (!isTest) player.defInfo = record;
        }
    }
}
