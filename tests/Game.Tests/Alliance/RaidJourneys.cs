/*
 * Plays the house's raids from the list of chapters through fee, gifts, battle and spoils, and
 * compares the screen with the realm, also after restarts. Traveller and Company make a player fit
 * for it, ToRaids brings him to the list, and from there Chapter finds a row and Boss the opened
 * chapter's boss. Chapter needs the list and Boss the opened chapter, as the one makes room for
 * the other. Click waits for answers and for the screen to settle. Where a message is held back or
 * the next screen is awaited by itself, the tests click with Game.Hand or go by GoHome instead.
 */
using Quarnel.Realm;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

/// <summary>The house's raids by hand: fee, gifts, a battle, and the boss as it left him.</summary>
public sealed class RaidJourneys : SideBattleTest
{
    /// <summary>
    /// The amount that the program shows, not the one in the realm. InRealm asks the realm.
    /// </summary>
    static int Marks(ResourceType kind) => Player.GetResource(kind);

    [Fact]
    public void He_pays_the_fee_fights_the_boss_and_finds_him_as_wounded_after_a_restart()
    {
        Game.Given(player => Company(Traveller(player), 20, BattleTeamType.BattleTeam_AllianceCampaign, "Thornback"));
        Home();
        ToRaids();
        Click(Chapter(1).btnTarget);
        UntilDialog("StoreRefreshConfirmation");
        Settle();
        var fee = Marks(ResourceType.ResEarthCurrency);
        var confirm = Game.Hand.Find("buttonConfirm");
        Game.Hand.Click(confirm);
        // A second tap at once must neither send another request nor take the fee of 20 twice.
        Game.Hand.Click(confirm);
        Game.UntilAnswered();
        Settle();
        Assert.Equal(1, Game.Line.Count(MSG_ALLIANCE_RAIDS_CHAPTER_RESET_REQ));
        Assert.Equal(fee - 20, Marks(ResourceType.ResEarthCurrency));
        // The first fight costs 6 food. After one try the label reads 12.
        Assert.Equal("6", Boss.labelCost!.Text);
        Assert.Empty(The<UIAllianceRaidView>().Node.GetAllDown<UIAllianceRaidItem>());      // the list makes room
        Click(The<UIAllianceMainView>().btnRaid);
        Click(Chapter(1).btnTarget);

        // Somebody opens another one, and he reads of it in the house's room.
        Game.Realm.Change(Game.Realm.Admit("bert").Account, static turn => Traveller(turn.Player));
        var friend = new ChatHearing(Game.Meet("bert"));
        friend.UntilSeated();
        // Nothing is opened in the realm here: the message alone makes the program ask for the
        // raids again. It must do so without shutting the boss that he is looking at.
        friend.Do(() => ChatMgr.Instance.SendAllianceNotify(ChatMgr.ContructData("alliance_campaign", ["ALLIANCE/MSG_CAMPAIGN_UNLOCK", "CAMPAIGN/CHAPTER2_NAME", "ReloadAC"]), null));
        Game.Click("chatToggle");
        Game.Click("allianceTabOff");
        Game.Until(static () => GameUI.Common!.panelChat!.Node.GetAllDown<UIChatMessage>().Exists(static row => row.MsgType == ChatMessageType.AllianceCampaign));
        Game.UntilAnswered();
        Settle();
        Assert.True(Boss.Node.ActiveInScene);
        Assert.Equal(3, Game.Line.Count(MSG_ALLIANCE_RAIDS_BRIEF_REQ));     // his two visits and the news
        GameUI.Common!.SetChatPanel(false);
        Settle();

        Click(Boss.btnAttack);
        ToDeploy();
        var food = Food;
        Game.StartBattle();
        Game.UntilAnswered();
        Assert.Equal(food - 6, Food);
        // Enough steps to wound the boss. He retreats then, so that the boss lives on and his
        // remaining health can be compared later.
        Game.Step(1500);
        CombatMgr.Instance.Retreat();
        var result = Game.FinishBattle().allianceCampaignResult!;
        Assert.True(result.damageDealt > 0);
        PickDrop();
        Assert.Equal(1, Game.Line.Count(MSG_ALLIANCE_RAIDS_LOOT_REQUEST_REQ));
        Game.LeaveReport("Alliance");
        Game.UntilAnswered();
        Settle();

        // Kept as text before the restart. The new program has to show the same from what the
        // realm remembers.
        var wounds = Boss.progressValue!.Text;
        Assert.Equal("12", Boss.labelCost!.Text);
        Assert.Contains(The<UIAllianceRaidViewDetail>().Node.GetAllDown<UIAllianceRaidRequestQueueItem>(),
            row => row.playerId == Player.m_userId && row.btnReplay!.Node.ActiveInScene);
        Game.AssertSameAfterLogin();
        Game.Restart();
        UntilScreen("Manor");
        ToRaids();
        Click(Chapter(1).btnTarget);
        Assert.Equal(wounds, Boss.progressValue.Text);

        // His own try is in the queue with a button to watch it again.
        Click(The<UIAllianceRaidViewDetail>().Node.GetAllDown<UIAllianceRaidRequestQueueItem>().First(row => row.playerId == Player.m_userId).btnReplay);
        UntilDialog("Prompt");
        Game.Click("buttonConfirm");
        Game.Until(() => CombatMgr.Instance.State == CombatMgr.k_replayState);
        Game.Step(60);
        Assert.True(CombatObjMgr.Instance.GetAllArmies().Count > 0);
        CombatMgr.Instance.Leave();
        // Leaving a replay leads to the town and not back to the raid.
        UntilScreen("Manor");

        // Until his next visit it closes and opens anew: the fee waits for his tap.
        ToRaids();
        Click(Chapter(1).btnTarget);
        Assert.True(Boss.Node.ActiveInScene);
        // The chapter's time runs out while its boss is on the screen. The reload must take him
        // back to the list, with the chapter in progress there and no dialog asking for the fee.
        Game.Pass(TimeSpan.FromHours(26));
        AllianceMgr.Instance.ReloadRaidsUI();
        Game.UntilAnswered();
        Settle();
        Assert.True(!GameUI.IsAnyDialogOpened && Chapter(1).inProgressTran!.Active);
    }

    [Fact]
    public void A_restart_among_the_raids_leaves_nothing_of_them_in_memory()
    {
        Game.Given(static player => Traveller(player));
        Home();
        ToRaids();
        // Taken while the raids' objects are alive. After the restart and some steps to clear
        // away, none of those remembered may still be held.
        var seen = Holders.Remember();
        Game.Restart();
        Game.Step(60);
        Holders.AssertForgotten(seen);
    }

    /// <summary>As far as the team's editor.</summary>
    void AttackFirstBoss()
    {
        Game.Given(player =>
        {
            Company(Traveller(player), 20, BattleTeamType.BattleTeam_AllianceCampaign, "Thornback");
            // The fee is paid in the realm beforehand, so the tap on the chapter goes straight to
            // the boss without a confirmation.
            Raids.Of(player.Turn, Houses.Of(player)!).Find(1)!.Give(player.Id, 20);
        });
        Home();
        ToRaids();
        Click(Chapter(1).btnTarget);
        // The screen after this is left to the caller, who waits for it by name or goes on with
        // ToDeploy.
        Click(Boss.btnAttack);
    }

    /// <summary>
    /// He never chooses on the report. The first drop offered must be his after the restart, and a
    /// second restart must not add it again: with 3 owned and 2 offered it is 5 both times.
    /// </summary>
    [Fact]
    public void What_the_boss_has_dropped_comes_once_though_the_program_ends_on_the_report()
    {
        AttackFirstBoss();
        ToDeploy();
        Game.StartBattle();
        Game.Step(1200);
        CombatMgr.Instance.Retreat();
        var offered = Game.FinishBattle().allianceCampaignResult!.lootDrops[0];
        // Counted in the realm, since the program's own memory is gone with each restart. A drop
        // without a key is counted under the empty one.
        int Owned() => InRealm(player => player.CountOf(offered.thing, offered.key ?? ""));
        var before = Owned();
        Game.Restart();
        Assert.Equal(before + offered.count, Owned());
        Game.Restart();
        Assert.Equal(before + offered.count, Owned());
    }

    [Fact]
    public void Whoever_is_put_out_while_he_chooses_his_company_comes_home_past_one_list_of_houses()
    {
        AttackFirstBoss();
        UntilScreen("BattlePveEditTeam");
        // He is put out behind his program's back, which learns of it when he goes back.
        Game.Realm.Change(Player.m_userId!, static turn => Houses.Release(turn, Houses.Of(turn.Player)!, turn.Player.Id));
        Game.Hand.Back();
        UntilScreen("AllianceJoin");
        Game.UntilAnswered();
        Settle();
        // One step back from the list must reach the town. A second list beneath it would make
        // UntilScreen fail.
        Game.Hand.Back();
        UntilScreen("Manor");

        // In a house again, he must start on its main view, with the raid of the former house
        // forgotten.
        Game.Realm.Change(Player.m_userId!, static turn => Houses.Admit(turn, Houses.All(turn)[0], turn.Player.Id));
        AllianceMgr.OpenAllianceMain("test");
        UntilScreen("Alliance");
        Game.UntilAnswered();
        Settle();
        Assert.True(The<UIAllianceMainView>().mainView!.ActiveInScene);      // not the raid that he came from
    }

    [Fact]
    public void Whoever_ends_the_last_boss_is_back_among_the_chapters()
    {
        Game.Given(player =>
        {
            Company(Traveller(player), 20, BattleTeamType.BattleTeam_AllianceCampaign, "Thornback");
            var chapter = Raids.Of(player.Turn, Houses.Of(player)!).Find(1)!;
            chapter.Give(player.Id, 20);
            // Another member's try leaves the boss 5 health, so that this battle is sure to be the
            // one that ends him.
            chapter.Bosses[0].Tries.Add(new() { userId = "900002", totalDamage = chapter.Bosses[0].Health - 5 });
        });
        Home();
        ToRaids();
        Click(Chapter(1).btnTarget);
        Click(Boss.btnAttack);
        ToDeploy();
        Game.StartBattle();
        // No retreat here: the battle has to end by itself with a victory.
        Game.Step(1500);
        Assert.Equal(CombatResult.CombatResult_Victory, Game.FinishBattle().result);
        PickDrop();
        // Counted before he leaves the report, because from there on no chapter may be asked for:
        // this one is over.
        var asked = Game.Line.Count(MSG_ALLIANCE_RAIDS_CHAPTER_DETAIL_REQ);
        Game.LeaveReport("Alliance");
        Game.UntilAnswered();
        Settle();
        Assert.Equal(asked, Game.Line.Count(MSG_ALLIANCE_RAIDS_CHAPTER_DETAIL_REQ));        // it would be refused
        Assert.True(Chapter(1).btnGrey!.Node.ActiveInScene);
    }

    int InRealm(Func<Quarnel.Realm.Player, int> look)
    {
        // Change hands nothing back, so the number is carried out in a captured variable.
        var seen = 0;
        Game.Realm.Change(Player.m_userId!, turn => seen = look(turn.Player));
        return seen;
    }

    [Fact]
    public void A_refused_gift_comes_back_and_enough_of_them_open_a_chapter()
    {
        Game.Given(player => Traveller(player));
        Home();
        ToRaids();
        Click(Chapter(2).btnUnlock);
        var panel = The<UIAllianceRaidUnlockPanel>();
        Assert.True(panel.viewDonate!.Active);
        Game.Hand.Back();
        Settle();
        Assert.False(panel.viewDonate.Active);
        Click(panel.btnDonate);
        // Nothing is chosen yet, so there is more to add and nothing to take away.
        Assert.Equal((false, true), (panel.btnContributeMinus!.Enabled, panel.btnContributeAdd!.Enabled));
        var before = Marks(ResourceType.ResWaterCurrency);
        Click(panel.btnContributeAdd);
        // While he holds one step ready, another member gives 370. Now 30 are missing, less than
        // his step, so his gift is refused and his money must be as before.
        Game.Realm.Change(Player.m_userId!, static turn => Raids.Of(turn, Houses.Of(turn.Player)!).Find(2)!.Give("900002", 370));
        Click(panel.btnConfirm);
        Assert.Equal(before, Marks(ResourceType.ResWaterCurrency));
        // The refusal may have put up a message, which would cover the list.
        if (GameUI.IsAnyDialogOpened) GameUI.CloseMessageBox();
        Settle();

        Click(Chapter(2).btnUnlock);
        panel.contributeBar.Value = 1;
        Assert.Equal("30/30", panel.labelDonateValue!.Text);        // less than a whole step, but all that is missing
        // The bar stands at its end, so the two buttons have changed roles.
        Assert.Equal((true, false), (panel.btnContributeMinus.Enabled, panel.btnContributeAdd.Enabled));
        // A gift travels in the same message as the fee. Held back, its answer comes when the
        // panel has long been left, and the 30 must still be taken once: 370 and 30 make the 400
        // that open the chapter.
        Game.Line.Hold(MSG_ALLIANCE_RAIDS_CHAPTER_RESET_REQ);
        Game.Hand.Click(panel.btnConfirm!.Node);
        GoHome();       // he does not wait for the answer
        Game.Line.Release();
        Game.UntilAnswered();
        Assert.Equal(before - 30, Marks(ResourceType.ResWaterCurrency));

        ToRaids();
        Game.Line.Hold(MSG_ALLIANCE_RAIDS_BRIEF_REQ);
        // Not by Click, which would wait for the answer that is being held.
        Game.Hand.Click(The<UIAllianceMainView>().btnRaid!.Node);
        GoHome();
        AllianceMgr.OpenAllianceMain("test");
        UntilScreen("Alliance");
        // The answer to the earlier visit arrives during the new one and must not disturb it.
        Game.Line.Release();
        Game.UntilAnswered();
        Settle();
        Click(The<UIAllianceMainView>().btnRaid);
        Click(Chapter(2).btnTarget);
        Assert.Equal(UIUtility.GetLocal("HERO/BOSS_0002_NAME"), Boss.labelBoss!.Text);
        Game.AssertSameAfterLogin();
    }

    UIAllianceRaidBossItem Boss => The<UIAllianceRaidViewDetail>().Node.GetDown<UIAllianceRaidBossItem>()!;

    /// <summary>
    /// Single throws if the list is not on the screen or shows the chapter twice.
    /// </summary>
    UIAllianceRaidItem Chapter(int number) => The<UIAllianceRaidView>().Node.GetAllDown<UIAllianceRaidItem>().Single(row => row.chapterId == $"{number}");

    /// <summary>Has been through the first chapters, as his house has been through the first.</summary>
    static Quarnel.Realm.Player Traveller(Quarnel.Realm.Player player)
    {
        // InHouse has to come before the next line, which looks up his house to raise it.
        player.AtStop("C3_E1").AtLevel(20).With(GameThing.GameEarthCurrency, 500).With(GameThing.GameWaterCurrency, 500).InHouse();
        Houses.Of(player)!.Level = 2;
        return player;
    }

    void ToRaids()
    {
        AllianceMgr.OpenAllianceMain("test");
        UntilScreen("Alliance");
        Game.UntilAnswered();
        Settle();
        Click(The<UIAllianceMainView>().btnRaid);
    }

    void GoHome()
    {
        // Waits for the screen but not for answers, so it can be used while a message is held.
        Game.Click("btnBack");
        UntilScreen("Manor");
    }

    void PickDrop()
    {
        Settle();
        // The grey button stands there as long as nothing is chosen, which tells that the report
        // is ready for his choice.
        Game.Until(() => Game.Hand.Find("buttonGrey").ActiveInScene);
        Game.Hand.Click(The<UICombatReportVictory>().Node.GetAllDown<UIInventoryItemAll>().First(tile => tile.Node.ActiveInScene).Node);
        Settle();
        Game.Click("buttonConfirm");
        Game.UntilAnswered();
    }

    void Click(Button? button)
    {
        // The forgiving mark hides a missing button from the compiler, so a null one fails right
        // here.
        Game.Hand.Click(button!.Node);
        Game.UntilAnswered();
        Settle();
    }
}
