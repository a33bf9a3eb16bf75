/*
 * Turns the stored field and the player's entry into the records that the tournament screens draw.
 * GetTournamentFieldInfo gathers the whole picture: it calls the ban, deploy, battle and global
 * builders, which start again from GetLastSquad, GetLastOwnInfo or m_field. Those builders return
 * null where there is no pairing or no field, and a bare record where the pairing does not have
 * two participants. Hero lists go through Rows, and awakening data comes from AwakeningOf. The
 * calls read state that the message handlers have set, so a record shows the moment of its making
 * and does not follow later messages.
 */
using static net.quarnel.proto.TournamentFieldPhase;

namespace Quarnel;

/// <summary>The tournament as its screens show it. Every record is made anew.</summary>
public sealed partial class TournamentMgr
{
    /// <summary>
    /// LOST is compared with a participant's rank in a pairing of two, and ACTIVE_SLOT is the slot
    /// handed to HeroMgr.GetAbilityLevel. The equal values have nothing to do with each other, so
    /// change them separately.
    /// </summary>
    const int LOST = 2, ACTIVE_SLOT = 2;

    public UITournamentFieldInfo GetTournamentFieldInfo()
    {
        var info = new UITournamentFieldInfo
        {
            banTime = GetBanRemainingTime(), depolyTime = GetDeployRemainingTime(inDeployScene: false), battleTime = GetBattleRemainingTime(),
        };
        // Without a complete pairing of the player's own, squadPhase and fieldPhase keep their
        // default values; the parts below are still filled as far as they can be.
        if (GetLastSquad() is { } squad)
        {
            info.squadPhase = squad.squadPhase;
            // While his pairing runs, the screen shows its round. Once it has ended, it shows the
            // field's newest complete round: a player whose quarter pairing is over sees TFP_SEMI
            // as soon as a semi squad has its players.
            var isRunning = squad.squadPhase is not (TournamentSquadPhase.TSP_END or TournamentSquadPhase.TSP_NONE);
            info.fieldPhase = isRunning ? squad.fieldPhase : GetLastSquadFieldPhase();
        }
        info.banInfo = GetTornamentBanInfo();
        info.depolyInfo = GetTournamentDeployInfo();
        // This call sets isFailure through its out argument, so it has to stand before the test
        // that decides whether a farewell text is needed.
        info.battleViewInfo = GetTournamentBattleInfo(out info.isFailure);
        if (info.isFailure) info.farewell = GetFarewell();
        info.globalItemInfo = GetTournamentGlobalInfo(out info.winnerName);
        return info;
    }

    public UITournamentBanInfo? GetTornamentBanInfo()
    {
        if (GetLastSquad() is not { } squad) return null;
        var info = new UITournamentBanInfo();
        // GetLastSquad also accepts a squad with a single known player. The two sides cannot be
        // filled then, so the record goes out empty, which differs from the null for no pairing at
        // all.
        if (squad.participants.Count != 2) return info;
        foreach (var person in squad.participants)
        {
            // The list is null as soon as one entry lacks its hero; that side then shows no
            // heroes, and AddRange is spared a null that it would throw on.
            var rows = GetBattlePlayerHeroInfoList(person.heroes) ?? [];
            if (person.userId == LocalUser)
            {
                info.banReady = person.setupReady;
                info.ownInfo = GetPlayerInfo(person);
                info.ownHeroList.AddRange(rows);
            }
            else
            {
                info.oppInfo = GetPlayerInfo(person);
                info.oppHeroList.AddRange(rows);
            }
        }
        return info;
    }

    public UITournamentDepolyInfo? GetTournamentDeployInfo()
    {
        if (GetLastSquad() is null) return null;
        var info = new UITournamentDepolyInfo();
        // GetLastOwnInfo asks for exactly two participants, so a pairing can exist while this is
        // null. The record then goes out before defense1 and defense2 are given their lists.
        if (GetLastOwnInfo() is not { } own) return info;
        info.deployReady = own.deployReady;
        info.defense1 = [];
        info.defense2 = [];
        foreach (var team in own.defenses)
        {
            var rows = GetBattlePlayerHeroInfoList(GetDefendTeamHeroes(own, team.defenderTeam)) ?? [];
            // Teams are sorted into the two places by pos and not by their order in the message; a
            // team with another pos is left out.
            if (team.pos == 1)
            {
                info.power1 = team.power;
                info.defense1.AddRange(rows);
            }
            else if (team.pos == 2)
            {
                info.power2 = team.power;
                info.defense2.AddRange(rows);
            }
        }
        return info;
    }

    public UITournamentBattleViewInfo? GetTournamentBattleInfo(out bool fail)
    {
        fail = false;
        if (GetLastSquad() is not { } squad) return null;
        var info = new UITournamentBattleViewInfo();
        if (squad.participants.Count != 2) return info;
        // The opponent's teams wait here until the loop is over, so that info.teams begins with
        // the player's own whichever participant comes first in the squad.
        var theirs = new List<UITournamentBattleInfo>();
        foreach (var person in squad.participants)
        {
            var isOwn = person.userId == LocalUser;
            if (isOwn)
            {
                info.ownInfo = GetPlayerInfo(person);
                info.killsCount1 = person.score;
                // A rank other than LOST, such as the 0 of an undecided round, leaves the player
                // not failed.
                fail = person.rank == LOST;
            }
            else
            {
                info.oppInfo = GetPlayerInfo(person);
                info.killsCount2 = person.score;
            }
            (isOwn ? info.teams : theirs).AddRange(person.defenses.Select(team => new UITournamentBattleInfo
            {
                power = team.power, status = team.state, isOwn = isOwn, defenderPos = team.pos,
                heroList = GetBattlePlayerHeroInfoList(GetDefendTeamHeroes(person, team.defenderTeam)),
            }));
        }
        info.teams.AddRange(theirs);
        return info;
    }

    /// <summary>Those who began in the first round, in the order of their places, each with how far he has come.</summary>
    public UITournamentGlobalItemInfo? GetTournamentGlobalInfo(out string winnerName)
    {
        winnerName = "";
        if (m_field is null) return null;
        var info = new UITournamentGlobalItemInfo();
        foreach (var squad in m_field.squads.Where(static squad => squad.fieldPhase == TFP_QUARTER))
        {
            // Sorts the list inside m_field itself, lowest pos first, so the new order stays in
            // the stored record. The pairing lookups go by userId and do not depend on it.
            squad.participants.Sort(new TournamentPariticipantPosCompare(asc: false));
            foreach (var person in squad.participants)
            {
                var reached = GetLastPhaseByUserId(person.userId);
                // GetLastPhaseByUserId adds one to the round when the rank there is 1, so winning
                // the round just below TFP_END gives TFP_END. Until somebody gets there,
                // winnerName stays empty.
                if (reached == TFP_END) winnerName = person.name;
                info.players.Add(new() { curPhase = TFP_QUARTER, person = GetPlayerInfo(person), LastPhase = reached });
            }
        }
        return info;
    }

    public UITournamentPlayerInfo? GetPlayerInfo(TournamentParticipant? participant) => participant is null ? null : new()
    {
        userId = participant.userId, playerName = participant.name, allianceName = participant.allianceName,
        icon = participant.protrait, iconFrame = participant.protraitFrame, power = participant.power,
    };

    /// <summary>None if an entry lacks its hero.</summary>
    public List<UIBattlePlayerHeroInfo>? GetBattlePlayerHeroInfoList(List<TournamentHero>? heroes) =>
        Rows(heroes, static entry => entry.isDeath ? HeroItemStatus.Dead : HeroItemStatus.Common);

    /// <summary>
    /// Without an entry this gives an empty list, since Rows takes null heroes for none. The
    /// isDeath flag is ignored here: the whole line-up is marked as selected.
    /// </summary>
    public List<UIBattlePlayerHeroInfo>? GetApplyHeroes() => Rows(m_person?.heroes, static _ => HeroItemStatus.Selected);

    /// <summary>The hero as he fights here, whoever leads him.</summary>
    public UIBattlePveHeroInfo? GetMirrorHeroTips(string heroId)
    {
        var tips = SnapshotUtility.CreateHeroTipsInfo(heroId);
        // If an owner is known for the id, his mirror is looked up; otherwise the id alone has to
        // do. Without a mirror the general tips are returned unchanged.
        var mirror = HeroMgr.GetUserIdFromHeroId(heroId) is { } owner ? GetMirrorHero(owner, heroId) : GetMirrorHero(heroId);
        if (mirror is not { info: var hero }) return tips;
        tips.power = hero.power;
        tips.level = hero.level;
        tips.starRating = hero.star;
        tips.ability?.abilityLevel = HeroMgr.GetAbilityLevel(hero, ACTIVE_SLOT);
        // Without a definition, the icon and rarity from CreateHeroTipsInfo stay, while power,
        // level and stars are already those of the mirror.
        if (mirror.Def is { } def)
        {
            tips.Icon = def.GetPortrait(hero.skinSlot);
            tips.rarity = def.rarity;
        }
        if (AwakeningOf(hero) is not var (selected, best)) return tips;
        tips.awakeningType = selected ?? "";
        tips.BestAwakenType = best ?? "";
        return tips;
    }

    /// <summary>The rules, with all that a field can win.</summary>
    public UITournamentRuleInfo GetTournamentRuleIfo()
    {
        var pool = new List<GameThingInfo>();
        foreach (var tier in TournamentResMgr.GetTournamentRewards())
            foreach (var thing in tier.rewards ?? [])
            {
                // A tier pays each of its people, so 50 of a thing for 2 players add 100; with 100
                // more from a tier of one, the pool holds 200. Things are merged only if both key
                // and kind agree.
                var count = thing.count * tier.people;
                if (pool.Find(other => other.key == thing.key && other.thing == thing.thing) is { } same) same.count += count;
                else pool.Add(new() { key = thing.key, thing = thing.thing, count = count });
            }
        return new() { title = "TOURNAMENT/TITLE", content = "TOURNAMENT/INTRO", needLoc = true, rewardList = TournamentResMgr.Show(pool) };
    }

    /// <summary>
    /// The name goes out as the bare TOKEN string, while the description is already localised here.
    /// The count owned is read at the call.
    /// </summary>
    public UICombatRewardDetail GetTournamentTokenRewardDetail() => new()
    {
        icon = SnapshotUtility.GetIconStrFromGameThing(GameThing.GameTournamentToken),
        name = TOKEN,
        description = UIUtility.GetLocal(TOKEN + "_DESC"),
        dropRateDesc = SnapshotUtility.GetCampaignDropRateLocTag(LootMgr.CERTAIN),
        itemType = UIItemType.Common,
        ownCount = tournamentToken,
    };

    public UIResTipsInfo? GetTournamentTokenTipsInfo() => SnapshotUtility.GetResRateTips(ResourceType.ResTournamentToken);

    /// <summary>Null for a hero who has not awakened.</summary>
    static (string? Selected, string? Best)? AwakeningOf(MemHero hero)
    {
        // An empty awakening list counts as not awakened. The selected type is read only if the
        // message carried it, so an awakened hero without a choice gives a null Selected beside
        // his Best.
        if (hero.awakening is not { awakenings: { Count: > 0 } gained } awakening) return null;
        return (awakening.selectedSpecified ? awakening.selected : null, AwakeningMgr.GetBestAwakeningType(gained));
    }

    /// <summary>
    /// There are two ways to fall short: an entry without its hero voids the whole list and gives
    /// null, while a hero for whom no row can be created is just skipped. Null or empty input gives
    /// an empty list.
    /// </summary>
    static List<UIBattlePlayerHeroInfo>? Rows(List<TournamentHero>? heroes, Func<TournamentHero, HeroItemStatus> statusOf)
    {
        var rows = new List<UIBattlePlayerHeroInfo>();
        foreach (var entry in heroes ?? [])
        {
            if (entry.hero is not { } hero) return null;
            var awakening = AwakeningOf(hero);
            if (SnapshotUtility.CreateUIBattlePvePlayerHeroInfo(statusOf(entry), hero.id, hero.level, hero.star, hero.skinSlot, 1,
                awakening?.Selected, awakening?.Best) is not { } row) continue;
            row.power = UnitPower.EvaluateHeroPower(hero);
            row.abilityLevel = HeroMgr.GetAbilityLevel(hero, ACTIVE_SLOT);
            rows.Add(row);
        }
        return rows;
    }
}

/// <summary>
/// Orders participants by pos. With asc true the larger pos comes first, with false the smaller:
/// places 3 and 1 come out as 3, 1 or as 1, 3. Neither entry may be null.
/// </summary>
public sealed class TournamentPariticipantPosCompare(bool asc = true) : IComparer<TournamentParticipant>
{
    readonly bool m_asc = asc;

    public int Compare(TournamentParticipant? x, TournamentParticipant? y)
    {
        var order = x!.pos.CompareTo(y!.pos);
        return m_asc ? -order : order;
    }
}
