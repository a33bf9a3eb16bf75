/*
 * Plays the tournament through the game's own screens against a test realm, from the entry to the
 * prize, with restarts, refused and lost messages, and the hourly bell. Tests set up the player,
 * go home and wait for the bell in that order, since entry is open only for a while after it. A
 * round then runs through Ban, Place for both slots, the ready button and Attack; each of these
 * expects the phase and screen that the one before has left. Checks read the client's managers,
 * while SetRivalsScore changes the realm itself.
 */
using System.Numerics;
using Quarnel.Realm;
using static net.quarnel.proto.MessageId;
using static net.quarnel.proto.TournamentSquadPhase;

namespace Quarnel.Tests;

public sealed class TournamentTests : RoadTest
{
    /// <summary>
    /// Read anew at each use and not kept, because tests restart the game and also use this inside
    /// bert.Do.
    /// </summary>
    static TournamentMgr Tournament => TournamentMgr.Instance;
    static int Tokens => Player.GetResource(ResourceType.ResTournamentToken);
    /// <summary>
    /// Without a squad this is TSP_NONE, so a wait for a phase can begin before the first squad has
    /// arrived.
    /// </summary>
    static TournamentSquadPhase Phase => Tournament.GetLastSquad()?.squadPhase ?? TSP_NONE;

    GameScreenTournament Hall => The<GameScreenTournament>();

    [Fact]
    public void A_player_with_six_heroes_fights_his_way_to_the_prize_and_is_paid_once()
    {
        GivenSixHeroes();
        Home();
        ToNextBell();
        ToTower();
        UntilScreen("TournamentHeroSelect");
        Game.UntilAnswered();
        Settle();
        Assert.Equal("0/10", Game.Text("heroSelectedInfo"));
        Assert.Matches("^\\w+ Hero$", Game.Text("profession"));
        Assert.NotEqual("0", The<GameScreenTournamentHeroSelect>().statsMore!.powerValue!.Text);
        Game.Hand.Click(The<GameScreenTournamentHeroSelect>().currentHeroSelect!.Node);
        Assert.Equal("1/10", Game.Text("heroSelectedInfo"));
        Game.Click("btnAutoSelect");
        Settle();
        Assert.Equal("10/10", Game.Text("heroSelectedInfo"));
        // Keeps the powers shown at the choice; the heroes who are entered must carry the same
        // figures after the entry.
        var shown = Tournament.GetTournamentHeroSelectInfo()!.heroList.ToDictionary(static hero => hero.info.id, static hero => hero.info.power);
        Apply();
        UntilScreen("Tournament");
        Game.UntilAnswered();
        Assert.All(Tournament.GetOwnMirrorHeroes(), hero => Assert.Equal((hero.info.id, hero.info.power), (hero.info.id, shown[hero.info.id])));
        // Equip hands out two tokens, so one left means that the entry was paid exactly once.
        Assert.Equal(1, Tokens);
        Assert.Equal(10, Hall.applyHeroesGrid!.Node.GetAllDown<UIBattlePlayerHeroItem>().Count(item => item.heroID != ""));

        Game.Pass(TimeSpan.FromMinutes(10));
        // Read after the entry and before the first round, so that the difference at the end is
        // the prize alone; a second payment would break the sum.
        var gems = Player.gemCurrency;
        for (var round = TournamentFieldPhase.TFP_QUARTER; round <= TournamentFieldPhase.TFP_FINAL; round++) Win(round);

        UntilDialog("GameThingGains");
        Game.UntilAnswered();
        // Adds up the gems of all tiers, as the champion is expected to receive the whole of them
        // and not only the highest tier's.
        var prize = TournamentPrizes.At(QUtility.NowMilliSec).SelectMany(static tier => tier.rewards).Where(static thing => thing.thing == GameThing.GameGemCurrency).Sum(static thing => thing.count);
        Assert.Contains(The<DialogGameThingGainsNew>().Node.GetAllDown<Label>(), label => label.Text == prize.ToString());
        Assert.Equal(gems + prize, Player.gemCurrency);
        Game.Hand.Back();
        UntilScreen("Tournament");
        var champion = Assert.Single(Hall.fieldRoot!.globalRoot!.Node.GetAllDown<UITournamentGlobalInfoItem>(), static place => place is { winLabel.Node.ActiveInScene: true });
        Assert.Equal("anna", champion.baseItem!.playerName!.Text);
        Assert.False(UIUtility.GetBounds(champion.winLabel!.Node).Overlaps(UIUtility.GetBounds(champion.rewardItemRoot!)));

        Press(Hall.btnHistory);
        UntilDialog("TournamentReplay");
        var battles = The<GameDialogTournamentReplay>().Node.GetAllDown<UITournamentReplayItem>().FindAll(static row => row.replayIcon!.Active);
        // Three rounds with two attacks each make six rows that can be replayed.
        Assert.Equal(6, battles.Count);
        Press(battles[0].replayItem);
        Game.Until(() => CombatMgr.Instance.State == CombatMgr.k_replayState);
        Game.Until(() => CombatMgr.Instance.IsIdle, 9000);
        Press(The<GameScreenCombatNew>().btnLeave);
        UntilScreen("Tournament");
        Game.Hand.Back();
        UntilScreen("Manor");
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void Two_players_sit_in_one_field_and_who_starts_anew_in_each_step_goes_on_where_he_was()
    {
        GivenSixHeroes();
        var rival = Game.Realm.Admit("bert").Account;
        // GivenSixHeroes serves only the player of this game, so the rival gets his heroes and
        // tokens straight in the realm, and before the bell.
        Game.Realm.Change(rival, static turn => Equip(turn.Player));
        Home();
        ToNextBell();
        var bert = Game.Meet("bert");
        bert.Do(() =>
        {
            Tournament.SendUpdate();
            bert.UntilAnswered();
            var choice = Tournament.GetTournamentHeroSelectInfo()!;
            // Bert enters by messages alone, with the first heroes of his list up to the permitted
            // number. His answer is awaited before the other player applies, so that both are in
            // the same sign-up.
            choice.selected.AddRange(choice.heroList.Take(choice.maxSelected).Select(static hero => hero.info.id));
            Assert.True(Tournament.SendApply());
            bert.UntilAnswered();
        });
        ToTower();
        UntilScreen("TournamentHeroSelect");
        Game.UntilAnswered();
        Settle();
        Game.Click("btnAutoSelect");
        Settle();
        Apply();
        UntilScreen("Tournament");
        Game.Pass(TimeSpan.FromMinutes(10));

        Return(TSP_BAN);
        Assert.Contains(Bracket(), static name => name == "bert");
        Ban();
        Return(TSP_DEPLOY);
        Place(1);
        // A restart between the two places: the four units of the first must come back from the
        // realm.
        Return(TSP_DEPLOY);
        Assert.Equal(4, Tournament.GetTournamentDeployTeamInfo(1)!.units.Count);
        Place(2);
        Press(Hall.fieldRoot!.depolyRoot!.readyBtn);
        Game.Until(() => Phase == TSP_BATTLE, 1200);
        Return(TSP_BATTLE);
        // The lead makes sure that this round is lost, however the one fight below ends.
        SetRivalsScore(20);
        Attack(0);
        Press(Hall.fieldRoot!.battleRoot!.items[3].attackButton);
        UntilScreen("BattlePveEditTeam");
        // The round runs out while the team editor is open. The fight asked for afterwards has to
        // be turned down with a notice and lead back to the tournament.
        Game.Pass(TimeSpan.FromMinutes(40));
        Game.Click("btnFight");
        Game.Step(5);
        Assert.True(Shows("This round is over."));
        UntilScreen("Tournament");
        // The rival began at 20 and may have gained points since, hence any number from 20 to 39
        // is accepted.
        Assert.Matches("^You are out: [0-9]+ points against [23][0-9]", Hall.fieldRoot!.titleLabel!.Text);
        Game.Restart();
        ToTower();
        UntilScreen("Tournament");
        Game.UntilAnswered();
        // The field has been played to its end although this player was out and his game was
        // closed.
        Assert.Equal(TournamentFieldPhase.TFP_END, Tournament.GetTournamentFieldInfo().globalItemInfo!.players.Max(static player => player.LastPhase));
        bert.Do(() =>
        {
            Tournament.SendUpdate();
            bert.UntilAnswered();
        });
        // Compares the lists in order, so both players must see the same names in the same places.
        Assert.Equal(Bracket(), bert.Read(Bracket));

        static List<string> Bracket() => Tournament.GetTournamentFieldInfo().globalItemInfo!.players.ConvertAll(static player => player.person!.playerName);

        // Starts the game anew and waits until the tournament shows the given step. Screen and
        // phase alone are not enough: the panel must be active and the interface idle before
        // anything can be pressed.
        void Return(TournamentSquadPhase step)
        {
            Game.Restart();
            Game.Step(30);
            ToTower();
            Game.Until(() => GameUI.CurrentScreen == "Tournament" && Phase == step && GameUI.IsIdle && Hall.fieldRoot!.Node.Active);
            // The notice goes away by itself; until then it would be in the way of the next press.
            if (GameUI.IsDialogOpened("CityNotice")) Game.Until(() => !GameUI.IsDialogOpened("CityNotice"));
            Settle();
        }
    }

    [Fact]
    public void An_entry_is_paid_once_and_a_refused_one_not_at_all()
    {
        GivenSixHeroes();
        Home();
        ToNextBell();
        // Only one request is refused. The first tap must leave the player in the town, and the
        // second must get through.
        Game.Line.Refuse(MSG_TOURNAMENT_UPDATE_REQ, ErrorCode.SYSTEM);
        TapTower();
        Game.UntilAnswered();
        Settle();
        Assert.Equal("Manor", GameUI.CurrentScreen);
        TapTower();
        UntilScreen("TournamentHeroSelect");
        Game.UntilAnswered();
        Settle();
        Game.Click("btnAutoSelect");
        // With fewer than two awakenings there would be nothing to choose. The last one is taken
        // here and must still be chosen after the screen has been left and opened again.
        var awakened = Tournament.GetTournamentHeroSelectInfo()!.heroList.Find(static hero => hero.Awakenings is [_, _, ..])!;
        awakened.AwakeningSelected = awakened.Awakenings![^1];
        while (The<GameScreenTournamentHeroSelect>().heroAwakening is { Node.Active: false }) Game.Click("btnRightRotate");
        Settle();
        Assert.False(string.IsNullOrEmpty(Look()));
        Game.Click("abilityOff");
        Game.Click("btnCheckBox");
        Settle();
        Assert.True(string.IsNullOrEmpty(Look()));
        Return();
        Assert.Equal("10/10", Game.Text("heroSelectedInfo"));
        Assert.Equal(awakened.AwakeningSelected, Tournament.GetTournamentHeroSelectInfo()!.heroList.Find(hero => hero.info.id == awakened.info.id)!.AwakeningSelected);
        Game.Pass(TimeSpan.FromDays(1));        // which takes those along who were lent for the day
        Return();
        // Some of the ten were lent and are gone after a day, so the choice is no longer full and
        // is filled up anew.
        Assert.NotEqual("10/10", Game.Text("heroSelectedInfo"));
        Game.Click("btnAutoSelect");

        var tokens = Tokens;
        Game.Line.Refuse(MSG_TOURNAMENT_APPLY_REQ, ErrorCode.TOURNAMENT_JOIN_ACCESS_CLOSED);
        Apply();
        Game.UntilAnswered();
        Settle();
        Assert.Equal(("TournamentHeroSelect", tokens), (GameUI.CurrentScreen, Tokens));
        // Back is pressed only while a dialog is open; otherwise it would leave the choice of
        // heroes for the town.
        if (GameUI.IsAnyDialogOpened) Game.Hand.Back();
        UntilScreen("TournamentHeroSelect");

        // This time the entry reaches the realm and only the answer is lost, so the client still
        // believes that it has not applied.
        Game.Line.LoseReplyTo(MSG_TOURNAMENT_APPLY_REQ);
        Apply();
        Game.Step(15);
        // Clicked directly and not through Apply, which would wait for the question about the
        // cost. The realm already holds the entry, so the second click must lead straight in and
        // take no further token.
        Game.Click("btnApply");
        UntilScreen("Tournament");
        Game.UntilAnswered();
        Assert.False(GameUI.IsDialogOpened("ResourceCostConfirm"));
        Assert.Equal(tokens - 1, Tokens);
        Game.Hand.Back();
        UntilScreen("Manor");
        Game.AssertSameAfterLogin();

        static string? Look() => HeroViewer.Instance!.Model!.Get<CharacterDef>()!.awakeningType;

        // Leaves the screen and opens it again, so that what it then shows has been kept and is
        // not just left standing on the screen.
        void Return()
        {
            Game.Hand.Back();
            UntilScreen("Manor");
            ToTower();
            UntilScreen("TournamentHeroSelect");
            Game.UntilAnswered();
            Settle();
        }
    }

    [Fact]
    public void The_tower_says_when_the_bell_rings_again()
    {
        GivenSixHeroes();
        Home();
        ToNextBell();
        // Half an hour after the bell the sign-up is over, so the tower must answer with a notice
        // and leave the player in the town.
        Game.Pass(TimeSpan.FromMinutes(30));
        ToTower();
        Game.UntilAnswered();
        Game.Step(20);
        Assert.Equal("Manor", GameUI.CurrentScreen);
        Assert.Contains(World.Root.GetAllDown<Label>(), label => label.Text.StartsWith("The list is closed."));
    }

    /// <summary>Everything that a player does in one round; the luck is his.</summary>
    void Win(TournamentFieldPhase round)
    {
        // The round is compared as well as the phase, because each round has a ban phase of its
        // own.
        Game.Until(() => Tournament.GetLastSquad() is { squadPhase: TSP_BAN } squad && squad.fieldPhase == round && Hall.fieldRoot!.Node.Active);
        UntilDialog("CityNotice");
        UntilScreen("Tournament");
        Settle();
        Ban();
        Place(1);
        Place(2);
        Press(Hall.fieldRoot!.depolyRoot!.readyBtn);
        Game.Until(() => Phase == TSP_BATTLE, 1200);
        Settle();
        // So far behind, the rival cannot win the round by the luck of the fights.
        SetRivalsScore(-20);

        var first = Attack(0);
        Game.Until(() => Hall.fieldRoot!.battleRoot!.items[3].attackButton!.Node.ActiveInScene);
        // Whoever fought for the first place may not fight for the second, so the two lists must
        // share nobody.
        Assert.Empty(first.Intersect(Attack(1)));
        // Asks for the squad of this round and not for the last one, which may already belong to
        // the next round.
        Game.Until(() => Tournament.GetSquadByFieldPhase(round)!.squadPhase == TSP_END, 2000);
    }

    /// <summary>
    /// Changes the score in the realm's own record. The rival is found as the participant who is
    /// not this player, so the player must already have a squad in a field.
    /// </summary>
    void SetRivalsScore(int score) => Game.Realm.Change(Player.m_userId, turn =>
    {
        var squad = TournamentRounds.SquadOf(TournamentHall.FieldOf(turn, turn.Player.Id)!, turn.Player.Id)!;
        squad.participants.Find(person => person.userId != turn.Player.Id)!.score = score;
    });

    [Fact]
    public void Whoever_only_waits_in_the_town_hears_the_bell()
    {
        GivenSixHeroes();
        Home();
        ToNextBell();
        Game.Pass(TimeSpan.FromMinutes(80));        // at two a merchant comes, for whom the game asks the realm
        Game.Step(60);
        Assert.False(TournamentMgr.Instance.GetTournamentActive());
        // Compared again after the bell, to show that no request slipped in during the wait.
        // Otherwise the tournament becoming active would prove nothing about the bell.
        var asked = Game.Line.Count(MSG_TOURNAMENT_UPDATE_REQ);
        ToNextBell();
        Assert.Equal(asked, Game.Line.Count(MSG_TOURNAMENT_UPDATE_REQ));
        Game.Until(TournamentMgr.Instance.GetTournamentActive);
    }

    [Fact]
    public void The_bell_calls_nobody_whose_tower_is_still_shut()
    {
        // Level 13 is too low for the tower, while the usual 20 is enough.
        Game.Given(static player => Equip(player, level: 13));
        Home();
        ToNextBell();
        Game.Step(60);
        Assert.False(Tournament.GetTournamentActive());
    }

    void GivenSixHeroes() => Game.Given(static player => Equip(player));

    static void Equip(Realm.Player player, int level = 20)
    {
        player.AtLevel(level).With(GameThing.GameTournamentToken, 2);
        foreach (var hero in new[] { "Hero_Wenna", "Hero_Pell", "Hero_Tibb" }) player.AddUnit(hero, 1, 1);
    }

    /// <summary>
    /// Passes to five seconds after the next full hour. At 3590 seconds into the hour that is 3600
    /// - 3590 + 5 = 15 seconds; exactly on the hour it is 3605, so the bell that is just ringing is
    /// not the one meant.
    /// </summary>
    void ToNextBell()
    {
        Game.Pass(TimeSpan.FromSeconds(3600 - QUtility.NowSecond % 3600 + 5));
        Game.UntilAnswered();
        Settle();
    }

    /// <summary>
    /// Calls the building's handler directly, so it works wherever the camera looks. TapTower is
    /// for tests in which the tap itself matters.
    /// </summary>
    void ToTower() => BuildingBehavior.Instance.HandleBuildingSelectionChanged(BuildingType.BUILDING_TOC, true, "tap_building");

    /// <summary>Where it can be seen: other buildings stand before it.</summary>
    void TapTower()
    {
        var camera = ((CameraModuleCtrl)GameCore.CityCamera!).MyCamera;
        var hits = new Hit[1];
        // Tries points 20 pixels apart, row by row from the origin. Past the width it returns to X
        // = 0 one row further, and past the height the search ends and the test fails.
        for (var at = Vector2.Zero; at.Y < Screen.Height; at = at.X < Screen.Width ? at with { X = at.X + 20 } : new(0, at.Y + 20))
        {
            // A click over the interface would land there and not in the town, and a ray that
            // meets nothing has no first hit to look at.
            if (UiInput.IsOverUi(at) || Physics.CastAll(camera.RayAt(at), float.PositiveInfinity, -1, hits) == 0) continue;
            if (hits[0].Collider.Node.Get<BuildingSelectHelper>() is not { buildingType: BuildingType.BUILDING_TOC }) continue;
            Game.Hand.Click(at);
            return;
        }
        Assert.Fail("The tower is hidden.");
    }

    void Apply()
    {
        Game.Click("btnApply");
        UntilDialog("ResourceCostConfirm");
        Press(The<GameDialogResourceCostConfirm>().btnOkay);
    }

    /// <summary>
    /// Needs the ban phase. Bans the first and the fourth of the rival's heroes, confirms, and
    /// returns once the squad is in TSP_DEPLOY, from which Place goes on.
    /// </summary>
    void Ban()
    {
        var panel = Hall.fieldRoot!.banRoot!;
        var theirs = panel.oppGrid!.Node.GetAllDown<UIBattlePlayerHeroItem>();
        Game.Hand.Click(theirs[0].Node);
        Game.Hand.Click(theirs[3].Node);
        Game.Step(5);
        Press(panel.readBtn);
        Game.Until(() => Phase == TSP_DEPLOY, 1200);
        Settle();
        Assert.Equal(2, Tournament.GetOppBanHeroesId()!.Count);
    }

    /// <summary>Four who do not guard the other place.</summary>
    void Place(int slot)
    {
        var panel = Hall.fieldRoot!.depolyRoot!;
        // Slots count from 1 here, while Attack counts its places from 0.
        Press(slot == 1 ? panel.deploy1Btn : panel.deploy2Btn);
        Game.Until(() => CombatMgr.Instance.IsInDeploy && DeployMgr.Instance.IsIdle && GameUI.IsIdle);
        Settle();
        Choose();
        Game.Click("btnFight");
        Game.Until(() => CombatMgr.Instance.IsInDeploy && DeployMgr.Instance.IsIdle && GameUI.IsIdle);
        Game.Step(60);
        Game.Click("buttonStart");
        UntilScreen("Tournament");
        Game.UntilAnswered();
        Settle();
        Assert.Equal(4, Tournament.GetTournamentDeployTeamInfo(slot)!.units.Count);
    }

    /// <summary>Answers who has fought.</summary>
    List<string> Attack(int place)
    {
        // Place 0 is items[2] and place 1 is items[3], the same entry that the tests name
        // directly.
        Press(Hall.fieldRoot!.battleRoot!.items[2 + place].attackButton);
        UntilScreen("BattlePveEditTeam");
        Settle();
        Choose();
        Game.Hand.Back();       // another look at the opponent
        UntilScreen("Tournament");
        Settle();
        // No second Choose follows: the team picked before going back must still stand in the
        // editor, as the fight starts with it.
        Press(Hall.fieldRoot!.battleRoot!.items[2 + place].attackButton);
        UntilScreen("BattlePveEditTeam");
        Settle();
        Game.Click("btnFight");
        Game.Until(() => CombatMgr.Instance.IsInDeploy && DeployMgr.Instance.IsIdle && GameUI.IsIdle);
        Game.StartBattle();
        Game.FinishBattle();
        UntilScreen("CombatReport");
        Settle();
        Assert.All(The<GameScreenCombatReport>().Node.GetAllDown<UIReportHeroItem>(), static hero => Assert.Equal(1, hero.progressBarEXP!.Value));
        Game.Click("buttonConfirm");
        UntilScreen("Tournament");
        Game.UntilAnswered();
        Settle();
        // Takes the fighters from the last report sent to the realm, so the answer is what the
        // realm was told and not what the screen shows.
        return Game.Line.Last<MsgCombatEndReq>(MSG_COMBAT_END_REQ).replayData!.header!.playerHeroes.ConvertAll(static fighter => fighter.memHero!.id);
    }

    /// <summary>Whoever fought last time, if he still may, and others up to four.</summary>
    void Choose()
    {
        // Searched by type and not by the screen's name, because Place needs it during deployment
        // and Attack on BattlePveEditTeam.
        var editor = World.Root.GetAllDown<GameScreenBasicEditTeam>().First(screen => screen.Node.ActiveInScene);
        // Leaves out empty places and heroes marked invalid, who may not be sent.
        var heroes = editor.heroWrapHelper.Node.GetAllDown<UIBattlePlayerHeroItem>().FindAll(item => item.Node.ActiveInScene && item.heroID != "" && !item.invalidObj!.Active);
        // With one hero still selected three more are taken, with four none. ToList settles the
        // pick before the first click, since every click changes the selection that the filter
        // reads.
        foreach (var hero in heroes.Where(static hero => !hero.selectedObj!.Active).Take(4 - heroes.Count(static hero => hero.selectedObj!.Active)).ToList())
        {
            Game.Hand.Click(hero.Node);
            Game.Step(5);
        }
    }
}
