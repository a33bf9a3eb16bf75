/*
 * Builds made-up tournaments and shows them in the real screens, dialogs and panels. Most samples
 * first call Read for configuration and tables, then put a state into TournamentMgr with
 * HandleUpdate, and only then make the screen through Open. Show does this for the ban, deploy and
 * battle steps, with squads and battles from Field and participants from Person. The state lies in
 * TournamentMgr and not here, so the order of these calls matters.
 */
using System.Collections.Immutable;
using Quarnel.Ui.Testing;
using static net.quarnel.proto.TournamentFieldPhase;

namespace Quarnel;

/// <summary>A tournament in each of its steps, for its pictures.</summary>
static class TournamentSamples
{
    /// <summary>
    /// Show cuts the rows made from these at [4..8], so at least eight are needed, and their order
    /// decides who is in which team.
    /// </summary>
    static readonly ImmutableArray<string> HEROES = ["Hero_Brann", "Hero_Sorrel", "Hero_Maren", "Hero_Wenna", "Hero_Vesper", "Hero_Orrin", "Hero_Pell", "Hero_Tibb", "Hero_Ivo", "Hero_Liss"];
    /// <summary>
    /// One name for each place. Field pairs places at doubling distances, so the count has to stay
    /// a power of two that fits its rounds.
    /// </summary>
    static readonly ImmutableArray<string> NAMES = ["Anna of the Hill", "Odda Cooper", "Bertil Baker", "Runa Weaver", "Tove Tanner", "Ulf Miller", "Siv Smith", "Arne Fisher"];

    [Sample]
    static void Tournament(Node root) => Show(root, TournamentSquadPhase.TSP_BAN, TFP_QUARTER);

    [Sample]
    static void TournamentPlaces(Node root) => Show(root, TournamentSquadPhase.TSP_DEPLOY, TFP_SEMI);

    [Sample]
    static void TournamentFight(Node root) => Show(root, TournamentSquadPhase.TSP_BATTLE, TFP_FINAL);

    [Sample]
    static void TournamentList(Node root)
    {
        Read();
        var tournament = TournamentMgr.Instance;
        // The first argument lies 100 seconds before now, in milliseconds. There is no field yet
        // while heroes are being applied, hence the null at the end.
        tournament.HandleUpdate((QUtility.NowSecond - 100) * 1000L, 0, 600, TournamentGlobalPhase.TGP_APPLY, 5, Person(0), 0, 0, 0, null);
        Open(root);
    }

    [Sample]
    static void TournamentReward(Node root)
    {
        Read();
        Layouts.Make<GameDialogTournamentReward>(root).OnOpen(TournamentMgr.Instance.GetTournamentRuleIfo());
    }

    [Sample(Figures = true)]
    static void TournamentHeroSelect(Node root)
    {
        HeroSamples.Company();
        TournamentResMgr.SetServerFreeHeroes(["Hero_Vesper", "Hero_Orrin", "Hero_Brann"]);
        var screen = Layouts.Make<GameScreenTournamentHeroSelect>(root);
        // Here the screen is made before the update, and no participant is given, since the heroes
        // are still to be chosen.
        TournamentMgr.Instance.HandleUpdate((QUtility.NowSecond - 100) * 1000L, 0, 600, TournamentGlobalPhase.TGP_APPLY, 5, null, 0, 0, 0, null);
        screen.PassbyObject = null;
    }

    [Sample]
    static void RoundPanels(Node root)
    {
        Read();
        // The status serves as index, round and position: 0 stands at 360, 1 at 0 and 2 at -360.
        // Each value therefore needs a name in NAMES.
        foreach (var status in Enum.GetValues<UITocRoundItemStatus>())
            SampleBoard.Place<UITocRoundItemPanel>(root, 0, 360 - 360 * (int)status).SetContent(new()
            {
                round = (int)status + 1, name = NAMES[(int)status], level = 24, status = status, isChestEpic = status == UITocRoundItemStatus.Finished,
                heros = TournamentMgr.Instance.GetBattlePlayerHeroInfoList(Person(0).heroes[..4])!,
            });
    }

    /// <summary>Without a game there is no player whose pairing could be found, so his panels are filled by hand.</summary>
    static void Show(Node root, TournamentSquadPhase step, TournamentFieldPhase round)
    {
        Read();
        var tournament = TournamentMgr.Instance;
        // The times 96, 210 and 400 are repeated in the field info below and should be changed
        // together.
        tournament.HandleUpdate(1, 0, 0, TournamentGlobalPhase.TGP_MATCH, 8, Person(0), 96, 210, 400, Field(step, round));
        var screen = Open(root);
        // Each call of Person makes a new object, so both are kept in variables for the comparison
        // with own further down.
        var (own, other) = (Person(0), Person(1));
        var (ownCard, otherCard) = (tournament.GetPlayerInfo(own), tournament.GetPlayerInfo(other));
        var info = new UITournamentFieldInfo
        {
            squadPhase = step, fieldPhase = round, banTime = 96, depolyTime = 210, battleTime = 400, globalItemInfo = tournament.GetTournamentGlobalInfo(out _),
            banInfo = new() { ownInfo = ownCard, oppInfo = otherCard, ownHeroList = Rows(own), oppHeroList = Rows(other) },
            depolyInfo = new() { defense1 = Rows(own)[..4], defense2 = Rows(other)[4..8] },
            battleViewInfo = new() { ownInfo = ownCard, oppInfo = otherCard, killsCount1 = 4, killsCount2 = 3 },
        };
        foreach (var person in new[] { own, other })
            info.battleViewInfo.teams.AddRange(person.defenses.Select(team => new UITournamentBattleInfo
            {
                isOwn = person == own, defenderPos = team.pos, status = team.state,
                heroList = tournament.GetBattlePlayerHeroInfoList(tournament.GetDefendTeamHeroes(person, team.defenderTeam)),
            }));
        // Replaces what Open has drawn in the field with the info filled by hand.
        screen.fieldRoot!.SetContent(info, new TournamentInfoSnapshot());
    }

    static List<UIBattlePlayerHeroInfo> Rows(TournamentParticipant person) => TournamentMgr.Instance.GetBattlePlayerHeroInfoList(person.heroes)!;

    static GameScreenTournament Open(Node root)
    {
        var screen = Layouts.Make<GameScreenTournament>(root);
        screen.OnOpen(new TournamentInfoSnapshot());
        // The screen fills itself on events of TournamentMgr, but the state was put in before it
        // subscribed, so it is filled by hand.
        screen.SetContent();
        return screen;
    }

    static void Read()
    {
        GameCore.Configuration.LoadGameConfig();
        SampleBoard.ReadTables();
        // Comes last, after configuration and tables have been loaded.
        TournamentResMgr.Init();
    }

    static TournamentField Field(TournamentSquadPhase step, TournamentFieldPhase last)
    {
        var field = new TournamentField();
        for (var round = TFP_QUARTER; round <= last; round++)
        {
            // Subtraction binds tighter than the shift, so this is 1 << (round - 1). Round 1 pairs
            // places 0-1, 2-3 and so on, round 2 pairs 0-2 and 4-6, and round 3 pairs 0-4.
            var distance = 1 << (int)round - 1;
            for (var place = 0; place < NAMES.Length; place += 2 * distance)
            {
                // Only the local player's pair in the last round is still at the given step. The
                // other squads have ended, with the lower place ranked 1 and the higher one 2, so
                // place 0 gets through every round.
                var isOver = round < last || place > 0;
                var squad = new TournamentSquad { fieldPhase = round, squadPhase = isOver ? TournamentSquadPhase.TSP_END : step };
                squad.participants.AddRange([Person(place, isOver ? 1 : 0), Person(place + distance, isOver ? 2 : 0)]);
                field.squads.Add(squad);
            }
            field.battles.Add(new() { battleId = 7, phase = round, duration = 42, attackId = Id(0), defendId = Id(distance), attackKill = 4, defendKill = 1 });
            // An id of -1 gives a row without a replay button to press, next to the one with id 7
            // that can be watched.
            field.battles.Add(new() { battleId = -1, phase = round, duration = 18, attackId = Id(distance), defendId = Id(0), attackKill = 2, defendKill = 4 });
        }
        return field;
    }

    /// <summary>
    /// Place 0 takes the local player's id, so that code comparing ids finds him; place 3, for
    /// example, becomes 900003.
    /// </summary>
    static string Id(int place) => place == 0 ? PlayerMgr.GetLocalPlayer()?.m_userId ?? "" : $"9000{place:00}";

    static TournamentParticipant Person(int place, int rank = 0)
    {
        var person = new TournamentParticipant
        {
            userId = Id(place), pos = place + 1, name = NAMES[place], protrait = "portrait_sign_hearth", protraitFrame = "frame_player_leaf", power = 21640 - 310 * place,
            allianceName = "The Lamplighters", rank = rank, score = 4 - place % 2,
        };
        // One hero of place 1 is dead, so that this state is seen as well.
        foreach (var hero in HEROES) person.heroes.Add(new() { hero = new() { id = hero, level = 50, star = 5 }, isDeath = place == 1 && hero == HEROES[3] });
        for (var team = 1; team <= 2; team++)
        {
            var defence = new TournamentTeam { pos = team, state = team == 1 ? TournamentTeamStatus.TTS_DEFENDING : TournamentTeamStatus.TTS_DEFEATED, defenderTeam = new() };
            // Team 1 takes heroes 0 to 3 and team 2 heroes 2 to 5, so the two overlap, and the
            // dead hero of place 1 stands in both.
            defence.defenderTeam.units.AddRange(HEROES.Skip(team == 1 ? 0 : 2).Take(4).Select(hero => new DefenderUnit { id = hero }));
            person.defenses.Add(defence);
        }
        return person;
    }
}
