/*
 * Lets two players fight the same world boss and checks what each learns of the other's damage,
 * and what happens in both towns when his time runs out. ToGiant refreshes the campaign and opens
 * its set-up screen, ToField goes on to the deployment, and Hit does that and fights to the end.
 * TakeDrop must follow a finished fight, since it works on the report. Steps for the second player
 * run inside his game's Do or Read.
 */
namespace Quarnel.Tests;

/// <summary>Two players, one giant, and the chat that tells of him.</summary>
public sealed class SharedGiantTests : SideBattleTest
{
    readonly Game m_bert;

    public SharedGiantTests()
    {
        Game.Prepare(static game => game.Given(static player => Company(player, 20, BattleTeamType.BattleTeam_WorldBoss, "Thornback").AtStop("C3_E1")));
        Home();
        new ChatHearing(Game).UntilSeated();
        m_bert = Game.Meet("bert");
        new ChatHearing(m_bert).UntilSeated();
    }

    /// <summary>
    /// The manager of whichever town is at work, so the same property answers for anna or for bert
    /// depending on where it is read.
    /// </summary>
    static WorldBossMgr Boss => WorldBossMgr.Instance;

    [Fact]
    public void Each_sees_the_others_damage_and_both_boards_name_both()
    {
        ToGiant(Game);
        // Kept from before the first blow; bert, who has not fought yet, must already see less
        // than this.
        var whole = Boss.GetProgress();
        var own = Hit(Game);
        var others = m_bert.Read(() =>
        {
            ToGiant(m_bert);
            Assert.True(Boss.GetProgress() < whole);
            return Hit(m_bert);
        });
        Assert.True(own > 0 && others > 0);

        TakeDrop();
        ToGiant(Game);
        Assert.Equal("12", Game.Text("labelOtherFoodCost"));
        TryUsedHeroes();
        Press(SetUp.btnBossRank);
        UntilScreen("WorldBossRanking");
        Game.UntilAnswered();
        Settle();
        // Each has fought once, so the total and the best single damage are the same number and
        // both boards must show the same pair. The total is looked at first, then the click
        // changes over.
        foreach (var isTotal in (bool[])[true, false])
        {
            if (!isTotal) Game.Click("maxDamageOff");
            Settle();
            // ToDictionary throws on a repeated key, so a player listed twice would fail here.
            var board = Boss.GetRankList(isTotal).ToDictionary(static row => row.playerName, static row => (int)row.damage);
            Assert.Equal((own, others), (board["anna"], board["bert"]));
            Assert.True(Shows("anna") && Shows("bert"));
        }
    }

    [Fact]
    public void His_end_stops_a_battle_pays_by_letter_and_the_next_one_is_cried_out()
    {
        ToGiant(Game);
        Hit(Game);
        // Remembered now, because the replay at the end asks for this battle after much else has
        // happened.
        var fought = CombatMgr.Instance.BattleId;
        TakeDrop();
        Game.Click("btnBack");
        UntilScreen("Manor");

        // Only the realm can say that he is gone.
        ChatMgr.Instance.SendWorldMsg("<P><worldboss_campaign:Thornback:100:timeout:0:1>");
        ChatMgr.Instance.SendWorldMsg("<worldboss_campaign:Thornback:100:timeout:0:1>");
        Settle();
        m_bert.Do(() =>
        {
            m_bert.Step(60);
            PlayerMessage.SendUpdateRealTimeReq();      // his clock has stood still while the other fought
            m_bert.UntilAnswered();
            ToGiant(m_bert);
        });
        // Leaves 80 seconds of the giant's time, enough for bert to reach the field and begin
        // before the end comes.
        Game.Pass(TimeSpan.FromSeconds(Boss.GetRemainingTime() - 80));
        new ChatHearing(m_bert).UntilSeated();
        m_bert.Do(() =>
        {
            ToField(m_bert);
            m_bert.StartBattle();
            m_bert.Step(60);
            Assert.True(Boss.GetCampaignActive());
        });
        Game.Until(static () => !Boss.GetCampaignActive());
        Game.Step(60);
        m_bert.Do(() =>
        {
            // He did not withdraw himself: the giant's end broke off his battle, and that counts
            // as a retreat.
            Assert.Equal(CombatResult.CombatResult_Retreat, m_bert.FinishBattle().result);
            Assert.False(Boss.GetCampaignActive());
        });

        Game.Pass(TimeSpan.FromMinutes(59.5));
        new ChatHearing(Game).UntilSeated();
        Game.Until(() => GameUI.IsDialogOpened("CityNotice"));
        Assert.Equal("ClinkerRelit", Boss.campaignId);
        Assert.True(Boss.GetCampaignActive());
        // Looks into the realm's own post box. Exactly one reward letter must be there, so neither
        // a missing nor a doubled one passes.
        Game.Realm.Change(Player.m_userId, static turn =>
            Assert.Single(Realm.Post.BoxOf(turn.Player).mails, static mail => mail.title == "WORLDBOSS/REWARD_MAIL_TITLE"));

        // Whoever watches him again sees him as he was, and nobody runs away now.
        Game.Until(static () => GameUI.IsIdle && !GameUI.IsAnyDialogOpened);
        BattleHistoryMgr.Instance.RequestCombatReplay(ReplayMode.RM_InstantReplay, fought);
        Game.Until(static () => CombatMgr.Instance.State == CombatMgr.k_replayState);
        Assert.Contains(CombatObjMgr.Instance.GetAllArmies(), static army => army.IsBossPartner);
        // Announces the end during the replay. The battle being shown must not be completed by it.
        Boss.WorldBossEnd();
        Assert.False(CombatMgr.Instance.Kind.IsComplete());
    }

    /// <summary>They stand in the editor, but cannot be taken.</summary>
    void TryUsedHeroes()
    {
        // Clears the messages counted so far, so that the zero below speaks of this attempt alone.
        Game.Line.Forget();
        Game.Click("btnEnterBattle");
        UntilScreen("BattlePveEditTeam");
        Settle();
        var editor = The<GameScreenBasicEditTeam>();
        var used = editor.heroWrapHelper.Node.GetAllDown<UIBattlePlayerHeroItem>().Where(static card => Boss.GetUsedUnits().Contains(card.heroID)).ToList();
        Assert.NotEmpty(used);
        foreach (var card in used) Game.Hand.Click(card.Node);
        Settle();
        // A slot without a hero has an empty heroID. The taps on used heroes must leave all slots
        // that way, and the fight button must then send no request.
        Assert.DoesNotContain(editor.grideSelected!.Node.GetAllDown<UIBattlePlayerHeroItem>(), static slot => slot.heroID != "");
        Game.Click("btnFight");
        Settle();
        Assert.Equal(0, Game.Line.Count(MessageId.MSG_COMBAT_INIT_REQ));
        while (GameUI.CurrentScreen != "BattlePveSetup")
        {
            Game.Hand.Back();
            Settle();
        }
    }

    void TakeDrop()
    {
        Game.Until(static () => Game.Hand.Find("buttonGrey").ActiveInScene);
        Settle();
        var drop = CombatMgr.Instance.Report.Reply!.worldBossCampaignResult!.lootDrops[0];
        // The same kind of thing may appear on several tiles, so the last visible one that shows
        // the drop is tapped.
        Game.Hand.Click(The<UICombatReportVictory>().Node.GetAllDown<UIInventoryItemAll>().Last(tile => tile.Node.ActiveInScene && tile.gameThingInfo?.thing == drop.thing).Node);
        Settle();
        Game.Click("buttonConfirm");
        Game.UntilAnswered();
        // Closes what opens after the claim until the report is left, with 30 rounds as the limit.
        for (var tries = 0; tries < 30 && GameUI.CurrentScreen == "CombatReport"; tries++)
        {
            if (GameUI.IsAnyDialogOpened) Game.Hand.Back();
            Settle();
        }
    }

    static void ToGiant(Game game)
    {
        // Asks for the present state and waits for the answer first, so the set-up screen opens on
        // current damage and time.
        Boss.ReqUpdate();
        game.UntilAnswered();
        game.Until(static () => GameUI.IsIdle);
        Boss.WorldBossCampaignSetup();
        game.Until(static () => GameUI.CurrentScreen == "BattlePveSetup" && GameUI.IsIdle);
        game.UntilAnswered();
        game.Step(40);
    }

    /// <summary>
    /// Expects the set-up screen and stops at deployment. The battle is not begun here, so a caller
    /// can leave it unfinished while time passes elsewhere.
    /// </summary>
    static void ToField(Game game)
    {
        game.Click("btnEnterBattle");
        game.Until(static () => GameUI.CurrentScreen == "BattlePveEditTeam" && GameUI.IsIdle);
        game.Step(40);
        game.Click("btnFight");
        game.Until(static () => CombatMgr.Instance.IsInDeploy && DeployMgr.Instance.IsIdle && GameUI.IsIdle);
    }

    /// <summary>Answers his damage.</summary>
    static int Hit(Game game)
    {
        ToField(game);
        game.StartBattle();
        return game.FinishBattle().worldBossCampaignResult!.damageDealt;
    }
}
