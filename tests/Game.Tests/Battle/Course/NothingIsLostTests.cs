/*
 * Plays the campaign stop C1_E1 through a Game harness whose line can count, refuse or lose
 * messages, and checks food, gold and battle state after each mishap. The constructor brings the
 * game to the city and takes readings of food, gold and the price, and later balances are compared
 * with these. A test usually goes from ToDeploy to StartBattle or FinishDeploy, then ends the
 * fight, retreats or restarts, and looks at the player or at the last message sent. Several close
 * with another ToDeploy, which shows that a new battle can still be opened.
 */
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

/// <summary>The first stop of the road against the realm, with everything going wrong that can.</summary>
public sealed class NothingIsLostTests : GameTest
{
    const string STOP = "C1_E1";

    /// <summary>
    /// Readings from before a test acts. Expected balances are written as differences from them, so
    /// no test depends on a literal amount of food or gold.
    /// </summary>
    readonly int m_food, m_gold, m_price;

    public NothingIsLostTests()
    {
        // Above the store's cap no food grows while the test runs.
        Game.Given(player => player.With(GameThing.GameFoodCurrency, 500));
        // The readings follow the arrival in the city, so whatever the way there changes is
        // already in them.
        Game.ToCity();
        m_food = Player.GetFood();
        m_gold = Gold;
        // Read from the first row of the design sheet, so a change of the price in the data moves
        // the expected values with it.
        m_price = Content.DesignSheets.Get("CampaignTierInfo").Rows[0].Int("Food Cost");
    }

    /// <summary>
    /// Looked up at each use and not kept in a field, so that after Game.Restart a test reads
    /// whatever is current then.
    /// </summary>
    static CombatMgr Battle => CombatMgr.Instance;
    static Player Player => PlayerMgr.GetLocalPlayer()!;
    static int Gold => Player.GetResource(ResourceType.ResGoldCurrency);

    [Fact]
    public void Set_ups_cost_nothing_and_a_win_is_paid_for_and_rewarded_once_though_its_reply_is_lost()
    {
        // Opening the deployment three times over must leave the food alone, as the price falls
        // due with the start request and not before.
        for (var i = 0; i < 3; i++) Game.ToDeploy(STOP);
        Assert.Equal(m_food, Player.GetFood());

        // FinishDeploy comes on top of StartBattle on purpose: there must still be one start
        // request and one price taken, not two.
        Game.StartBattle();
        Battle.FinishDeploy();
        Game.UntilAnswered();
        Assert.Equal((1, m_food - m_price), (Game.Line.Count(MSG_COMBAT_START_REQ), Player.GetFood()));

        // The loss has to be arranged before FinishBattle, which sends the request. The gold must
        // still rise by the rewarded count once.
        Game.Line.LoseReplyTo(MSG_COMBAT_END_REQ);
        var verdict = Game.FinishBattle();
        Assert.Equal((CombatResult.CombatResult_Victory, 90), (verdict.result, verdict.score));
        // Single throws when the rewards hold no gold entry or more than one, so this also checks
        // that gold is listed once.
        Assert.Equal(m_gold + verdict.rewards.Single(reward => reward.thing == GameThing.GameGoldCurrency).count, Gold);
        Assert.True(CampaignMgr.IsCampaignFinished("C1_E1_Tier1", checkStar: true));
        Assert.Null(Battle.GetIncompleteBattle());
        Assert.Equal(1, Game.Line.Count(MSG_COMBAT_END_REQ));

        Battle.Leave();
        Game.UntilCity();
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void Nobody_fights_on_when_the_player_has_gone_home_and_what_was_lent_for_the_fight_goes_back()
    {
        Game.ToDeploy(STOP);
        var hero = HeroMgr.GetMemHero("Hero_Brann")!;
        // May be null when the hero wears nothing. The check at the end compares ids through ?.,
        // so a hero who began without an artifact must end without one.
        var worn = hero.artifact;
        var lent = new Artifact { id = 7, name = "Maul", star = 1, level = 1 };
        ArtifactMgr.AddArtifact(lent);
        Battle.Loans.LendArtifact(hero.id, lent);
        Game.StartBattle();
        Game.Step(60);
        // The player leaves by a change of context, with no call to Leave or Retreat, so the
        // battle has to clear itself and its armies away.
        ClientContext.Instance.SwitchTo(ContextNodeType.Manor);
        Game.UntilCity();
        Assert.True(Battle.IsIdle);
        Assert.Empty(CombatObjMgr.Instance.GetAllArmies());
        // The hero is fetched again by id, so the check sees what the manager holds now and not
        // the object from before the fight.
        Assert.Equal(worn?.id, HeroMgr.GetMemHero(hero.id)!.artifact?.id);
        Game.ToDeploy(STOP);
    }

    [Fact]
    public void The_result_tells_the_realm_what_happened_and_its_stream_comes_back_as_a_replay()
    {
        Game.ToDeploy(STOP);
        Game.StartBattle();
        Game.FinishBattle();
        // Taken from the line, so the checks below concern what was really sent and not what the
        // client holds.
        var sent = Game.Line.Last<MsgCombatEndReq>(MSG_COMBAT_END_REQ);
        var stats = Battle.GetReportStats();

        var foes = sent.heroStatus.FindAll(status => status.ownedBy == Team.TEAM_ENEMY);
        // Five zeros check two things: five foes are reported, and none has hit points left. With
        // all of them fallen, their casualties must add up to the total enemy hit points.
        Assert.Equal([0, 0, 0, 0, 0], foes.Select(foe => foe.hpRate));
        Assert.Equal(sent.battleTrack!.trackBattle!.totalEnemyHp, foes.Sum(foe => foe.causalty));
        Assert.Equal(("C1_E1_Tier1", true, 0), (sent.battleTrack.trackBase!.enemyId, sent.battleTrack.trackBattle.autoCombat, sent.battleTrack.trackBase.defeatEnemyHpLeftPercent));
        Assert.Equal(3, sent.battleTrack.trackBattle.skillUsed.Count(ability => ability != ""));
        // Damage may exceed the hit points that were there to lose, so the casualties are only its
        // lower bound.
        Assert.InRange(stats.playerDamageSummary, foes.Sum(foe => foe.causalty), int.MaxValue);
        Assert.Equal(1, stats.playerHeroes.Concat(stats.opponentHeros).Max(hero => hero.detail!.dealtProgress), 0.01);

        // The figures in stats were read before this call, since GetReportStats answers for the
        // replay afterwards. Loading takes some frames, hence the wait before Watch.
        Battle.HandleReplay();
        Game.Until(() => !Battle.IsIdle);
        new Battleground(World).Watch();
        Assert.Equal(stats.playerHeroes.Select(hero => hero.damage), Battle.GetReportStats().playerHeroes.Select(hero => hero.damage));
        // The replay also runs to an end, but it must not report a result: the count stays at the
        // one from the real fight.
        Assert.Equal(1, Game.Line.Count(MSG_COMBAT_END_REQ));
        Battle.Leave();
        Game.UntilCity();
    }

    [Fact]
    public void A_program_that_dies_in_the_fight_has_retreated_at_the_next_login()
    {
        Game.ToDeploy(STOP);
        Game.StartBattle();
        Game.Step(300);
        // Kept before the restart, because the login request must name this battle.
        var battleId = Battle.BattleId;
        Assert.Equal(m_food - m_price, Player.GetFood());

        Game.Restart();
        Assert.Equal(battleId, Game.Line.Last<MsgPlayerDataReq>(MSG_PLAYER_DATA_REQ).incompleteBattle?.battleId);
        Assert.Equal((m_food, m_gold), (Player.GetFood(), Gold));       // a battle that is not won gives the food back

        // The battle was settled at login, so a victory sent late for it is answered with
        // BATTLE_NOT_EXIST and pays no gold.
        CombatMessage.SendCombatEnd(battleId, CombatResult.CombatResult_Victory, 90, 0, 1, [], 0, new(), new());
        Game.UntilAnswered();
        Assert.Equal((ErrorCode.BATTLE_NOT_EXIST, m_gold), (Battle.Report.Error, Gold));
    }

    [Fact]
    public void A_program_that_dies_between_the_price_and_the_first_frame_has_it_back_too()
    {
        Game.ToDeploy(STOP);
        Game.Line.LoseReplyTo(MSG_COMBAT_START_REQ);
        Battle.FinishDeploy();
        // Waits only until the request is out. With its reply lost, the client is restarted
        // without having heard that the start was accepted.
        Game.Until(() => Game.Line.Count(MSG_COMBAT_START_REQ) > 0);
        Game.Restart();
        Assert.Equal(m_food, Player.GetFood());
    }

    /// <summary>
    /// Each case stops the program in a different state before the fight. The start request has not
    /// gone out in any of them, so there is no price to give back.
    /// </summary>
    [Theory]
    [InlineData(CombatMgr.k_loadSceneState)]
    [InlineData(CombatMgr.k_installBattleState)]
    [InlineData(CombatMgr.k_deployState)]
    public void A_restart_before_the_start_costs_nothing(string state)
    {
        CombatMessage.SendCampaignCombatInitReq(STOP, 1);
        Game.Until(() => Battle.State == state);
        Game.Step(2);
        Game.Restart();
        Assert.Equal(m_food, Player.GetFood());
        Game.ToDeploy(STOP);
    }

    [Fact]
    public void A_battle_that_is_opened_anew_while_it_is_installed_has_its_armies_once()
    {
        CombatMessage.SendCampaignCombatInitReq(STOP, 1);
        // The first army marks the middle of the installation, and the second load arrives right
        // then.
        Game.Until(() => CombatObjMgr.Instance.GetAllArmies().Count > 0);
        Battle.HandleLoadBattle(new() { battleId = 1, mode = BattleMode.BATTLE_MODE_CAMPAIGN, scene = "field_frost", playerHeroes = { Battle.PlayerHeroes[0] } });
        Game.Until(() => Battle.IsInDeploy && DeployMgr.Instance.IsIdle);
        // The second load names one hero and no foes, so one army is right. Inactive ones count
        // too, which would reveal hidden leftovers of the first load.
        Assert.Single(World.Root.GetAllDown<Army>(inactiveToo: true));
    }

    /// <summary>
    /// The notes are JSON that breaks off, an array in place of an object, text in place of a
    /// number, and a number far too large for an id.
    /// </summary>
    [Theory]
    [InlineData("{\"battleId\":")]
    [InlineData("[1,2]")]
    [InlineData("{\"battleId\":\"seven\"}")]
    [InlineData("{\"battleId\":1e99}")]
    public void A_damaged_note_of_a_battle_does_not_stop_the_login(string note)
    {
        Settings.Set("IncompleteBattle", note);
        Game.Restart();
        Assert.Null(Game.Line.Last<MsgPlayerDataReq>(MSG_PLAYER_DATA_REQ).incompleteBattle);
    }

    [Fact]
    public void A_refused_start_leads_back_and_costs_nothing()
    {
        // Entered first so that there is a team editor to return to: the refusal must lead back to
        // that screen and not merely out of the battle.
        ClientContext.Instance.SwitchIn(ContextNodeType.CampaignEditTeam);
        Game.ToDeploy(STOP);
        Game.Line.Refuse(MSG_COMBAT_START_REQ, ErrorCode.BATTLE_STARTED);
        Game.Click("buttonStart");
        var message = UIUtility.GetLocal("ERROR/BATTLE_STARTED");
        Game.Until(() => GameUI.Objects!.Node.GetAllDown<Label>().Exists(label => label.Text == message));

        Game.Until(() => GameUI.CurrentScreen == "BattlePveEditTeam");
        Assert.Equal((true, GameMode.GAMEMODE_MANOR, m_food), (Battle.IsIdle, CombatMgr.GetCombatMode(), Player.GetFood()));
        Assert.Equal(1, World.Current.Root.GetDown<GamePanelChatToggle>()!.button.NormalColor.W);       // in a battle it stands back
    }

    [Fact]
    public void A_refused_result_leads_back_at_the_usual_speed()
    {
        Game.ToDeploy(STOP);
        Game.StartBattle();
        // Speed and pause are both changed before the refusal. Otherwise the closing check for
        // scale 1 and no pause would pass without anything having been restored.
        CombatTimebase.Instance.RequestSpeedup(2, use2XInBattle: true);
        Game.Until(() => CombatTimebase.Instance.CombatPaused);
        Game.Line.Refuse(MSG_COMBAT_END_REQ, ErrorCode.BATTLE_NOT_EXIST);
        Battle.Retreat();
        Game.Until(() => GameUI.GetCurDialogName() == GameUI.DIALOG_MESSAGE_TOP);
        AssertBackInTheCity();
    }

    [Fact]
    public void A_field_that_is_missing_leads_back()
    {
        Battle.HandleLoadBattle(new() { battleId = 1, mode = BattleMode.BATTLE_MODE_CAMPAIGN, campaignName = STOP, scene = "field_nowhere" });
        Game.Until(() => GameUI.GetCurDialogName() == GameUI.DIALOG_MESSAGE_TOP);
        // The failed load is expected to report errors naming the scene, so they are dropped
        // before the remaining checks.
        ForgetErrors("field_nowhere");
        AssertBackInTheCity();
    }

    [Fact]
    public void A_damaged_stream_starts_no_replay()
    {
        // The replay has a header but no stream. It must be turned down before the combat mode
        // changes, and a normal battle must open afterwards.
        Battle.HandleLoadReplay(null, new() { replayData = new() { header = new() { battleId = 1 } } });
        Expect("Invalid Replay Response");
        Assert.Equal(GameMode.GAMEMODE_MANOR, CombatMgr.GetCombatMode());
        Game.ToDeploy(STOP);
    }

    /// <summary>The message waits for the player, and he can fight again.</summary>
    void AssertBackInTheCity()
    {
        // The city is reached while the message is still open; only then is it confirmed. The new
        // deployment at the end shows that nothing of the failed battle blocks the next.
        Game.UntilCity();
        Game.Click("buttonConfirm");
        Game.Until(() => GameUI.GetCurDialogName() is null or "");
        Assert.Equal((true, false, 1f), (Battle.IsIdle, CombatTimebase.Instance.CombatPaused, Clock.Scale));
        Game.ToDeploy(STOP);
    }
}
