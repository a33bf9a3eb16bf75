/*
 * Builds the hero line-up and holder data for a place on the map. GetNodeDetail enters through
 * FillNeutral for unheld places and FillHolder for the rest. FillHolder then chooses between two
 * sources: the player's own defenders are rebuilt from local hero data, while others come from the
 * detail the server sent. Each path writes into the detail object that the caller has just
 * created.
 */
namespace Quarnel;

/// <summary>Who stands on a place of the heath.</summary>
public sealed partial class AllianceWarMgr
{
    const string PLAIN_FRAME = "player_headframe_01";

    /// <summary>What the player defends other places with. A unit that stands on two comes twice.</summary>
    /// <param name="nodeId">Whose own defenders are free.</param>
    public List<string> GetUsedUnits(string? nodeId) =>
    [
        .. (war?.nodes ?? []).Where(node => IsOwn(node) && (string.IsNullOrEmpty(nodeId) || node.node != nodeId))
            .SelectMany(static node => node.defenderInfo?.units ?? []).Select(static unit => unit.id ?? ""),
    ];

    /// <summary>
    /// Heroes that cannot be built come back as null and are dropped by OfType, so the power is the
    /// sum over the heroes actually listed.
    /// </summary>
    public static List<UIBattlePlayerHeroInfo> GetNutralArmyHeros(string encounterNameStr, out int power)
    {
        var heroes = Encounters.Instance.GetEncounterData(encounterNameStr).Select(static enemy => CreateArmyHero(enemy, false)).OfType<UIBattlePlayerHeroInfo>().ToList();
        power = heroes.Sum(static hero => hero.power);
        return heroes;
    }

    /// <summary>
    /// Has two different failures: a null encounter yields a bare infantry hero, so that callers
    /// still get an object, while a unit for which no hero can be made yields null.
    /// </summary>
    public static UIBattlePlayerHeroInfo? CreateArmyHero(EncounterInfo? encounterInfo, bool needAbility)
    {
        if (encounterInfo is not { } enemy)
        {
            Log.Info("AllianceWarMgr.CreateArmyHero() encounterInfo is null!");
            return new() { unitType = UnitType.UNIT_INFANTRY, unitClass = UnitClass.HERO };
        }
        var hero = SnapshotUtility.CreateUIBattlePvePlayerHeroInfo(HeroItemStatus.Common, enemy.UnitId, enemy.UnitLevel, enemy.Stars, 0, 1,
            MgrResAwakeningInfo.GetAwakeningByRank(), null);
        if (hero is null)
        {
            Log.Info($"AllianceWarMgr.CreateArmyHero() result is null!, UnitId = {enemy.UnitId}");
            return null;
        }
        hero.abilityLevel = enemy.ActiveAbilityLevel;
        // Power, row and column are set from the encounter after creation, since the call above
        // receives only the unit, its level and its stars.
        hero.power = UnitPower.EvaluateHeroPower(enemy, null);
        hero.row = enemy.Row;
        hero.column = enemy.Column;
        return hero;
    }

    public static void FillDefenderDetail(UIAllianceWarNodeDetailInfo detailInfo, DefenderInfo? defender)
    {
        // Needs a local player. FillHolder meets this by calling here only after IsOwn, which is
        // false without one.
        var player = PlayerMgr.GetLocalPlayer()!;
        detailInfo.playerName = player.name;
        detailInfo.playerRating = player.rating;
        detailInfo.playerIcon = player.portrait;
        detailInfo.playerFrameIcon = player.portraitFrame;
        detailInfo.heroes = [];
        foreach (var unit in defender?.units ?? [])
        {
            // Units that the player's hero list does not return are skipped, and so add nothing to
            // the team power either.
            if (HeroMgr.GetUnit(unit.id ?? "", false) is not { } own) continue;
            if (SnapshotUtility.CreateUIBattlePvePlayerHeroInfo(HeroItemStatus.Common, own.info, true, 1) is not { } hero) continue;
            hero.column = unit.column;
            hero.row = unit.row;
            hero.power = UnitPower.EvaluateHeroPower(own.info);
            // Adds to what is already there, so the detail must come in with a team power of 0.
            // Heroes of 300 and 200 give 500.
            detailInfo.teamPower += hero.power;
            detailInfo.heroes.Add(hero);
        }
    }

    public static void FillDefenderDetail(UIAllianceWarNodeDetailInfo detailInfo, AllianceWarDefenderDetail? defender)
    {
        if (defender is null) return;
        detailInfo.playerName = defender.name ?? "";
        // The team power is taken as sent, not summed from the heroes below, so a hero that is
        // skipped does not lower it.
        detailInfo.teamPower = defender.power;
        detailInfo.playerRating = defender.rating;
        detailInfo.playerIcon = defender.portrait ?? "";
        detailInfo.playerFrameIcon = defender.portraitFrame ?? "";
        // Without heroes the list in the detail stays as it was, while the name, power and
        // portraits are already set.
        if (defender.heroes.Count == 0) return;
        detailInfo.heroes = [];
        foreach (var one in defender.heroes)
        {
            var awakening = AwakeningMgr.GetBestAwakeningType(one.awakening);
            var hero = SnapshotUtility.CreateUIBattlePvePlayerHeroInfo(HeroItemStatus.Common, one.id ?? "", one.level, one.star, one.skinSlot, 0, awakening, awakening);
            if (hero is null) continue;
            hero.column = one.col;
            hero.row = one.row;
            hero.abilityLevel = one.mainAbilityLv;
            hero.power = one.power;
            detailInfo.heroes.Add(hero);
        }
    }

    void FillHolder(UIAllianceWarNodeDetailInfo detail, AllianceWarNode node)
    {
        // Friendship goes by alliance, but the choice of source below goes by player: a place held
        // by another member is a friend's, yet uses the sent detail.
        detail.isFriend = node.ownerId == OwnAllianceId;
        detail.playerId = node.defenderId ?? "";
        detail.allianceName = GetAllianceData(node.ownerId)?.name ?? "";
        // The argument's type selects the overload: DefenderInfo for own units,
        // AllianceWarDefenderDetail for everybody else.
        if (IsOwn(node)) FillDefenderDetail(detail, node.defenderInfo);
        else FillDefenderDetail(detail, node.defenderDetail);
    }

    static void FillNeutral(UIAllianceWarNodeDetailInfo detail, AllianceWarNode node)
    {
        // The out argument writes the army's power straight into the detail's field.
        detail.heroes = GetNutralArmyHeros(node.encounterId ?? "", out detail.teamPower);
        // The first hero lends the army its portrait. An empty army leaves the icon unset.
        if (detail.heroes is [var first, ..]) detail.playerIcon = first.Icon;
        detail.playerFrameIcon = PLAIN_FRAME;
        detail.playerName = UIUtility.GetLocal("ALLIANCE/WAR_NEUTRAL");
        detail.isFriend = false;
    }
}
