/*
 * Plays the lending of heroes between members of a house, from both ends. In the first case the
 * player lends his own hero, calls him back and is paid; in the second he hires one that another
 * account has lent and takes him through set-up, battle, retry and reload. LendPell prepares that
 * other account directly in the realm, so it must run before the team editor is opened. The click
 * helpers wait for answers and for the screen to settle, because the views are read right after
 * them.
 */
using Quarnel.Realm;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

/// <summary>Guest heroes by hand: lent, called back, and taken into a battle.</summary>
public sealed class GuestJourneys : SideBattleTest
{
    [Fact]
    public void His_own_hero_is_lent_and_earns_three_hundred_gold_in_three_hours()
    {
        Game.Given(player => player.AtLevel(15).InHouse());
        Home();
        ToGuests();
        var view = The<UIAllianceGuardianView>();
        Assert.Equal("0/6", view.deployedValue!.Text);
        Click(Rooms[0].btnTarget);
        Game.Hand.Back();
        Settle();
        Assert.False(view.selectView!.ActiveInScene);
        Click(Rooms[0].btnTarget);
        // Keeps the answer back until the click is done. Game.Hand is used instead of Click here,
        // since Click would wait for an answer before Release is reached.
        Game.Line.Hold(MSG_ALLIANCE_GUARDIAN_DISPATCH_REQ);
        Game.Hand.Click(view.selectItemWrapList!.Node.GetAllDown<UIBattlePlayerHeroItem>()[0].Node);
        Game.Line.Release();
        Game.UntilAnswered();
        Settle();
        Assert.Equal("1/6", view.deployedValue.Text);
        Assert.False(view.selectView.Active);

        // Half an hour more than the three that are paid: the gold must still rise by exactly 300.
        Game.Pass(TimeSpan.FromHours(3.5));
        var gold = Player.GetResource(ResourceType.ResGoldCurrency);
        Game.Line.Hold(MSG_ALLIANCE_GUARDIAN_RECALL_REQ);
        Game.Hand.Click(Rooms[0].btnRecall!.Node);
        Game.Step(5);
        // A second press while the first is unanswered; the count below proves that it sends
        // nothing.
        Game.Hand.Click(Rooms[0].btnRecall!.Node);
        Game.Line.Release();
        Game.UntilAnswered();
        Settle();
        Assert.Equal(1, Game.Line.Count(MSG_ALLIANCE_GUARDIAN_RECALL_REQ));
        Assert.Equal(gold + 300, Player.GetResource(ResourceType.ResGoldCurrency));
        Assert.Equal("0/6", view.deployedValue.Text);
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_stronger_guest_fights_at_his_level_and_a_second_one_stays_at_home()
    {
        Game.Given(player => Company(player, 20, BattleTeamType.BattleTeam_Campaign).AtStop("C3_E2").InHouse());
        Home();
        var lent = LendPell(level: 35);
        ToMap();
        ToSetUp("C3_E1");
        ToEditor();
        var editor = The<GameScreenBasicEditTeam>();
        // Single throws unless Hero_Vesper stands in the team exactly once, so the company made
        // above has to include that hero.
        Game.Hand.Click(editor.grideSelected!.Node.GetAllDown<UIBattlePlayerHeroItem>().Single(slot => slot.heroID == "Hero_Vesper").Node);
        Settle();
        Game.Hand.Click(editor.Node.Find("guardianOff")!);
        Settle();
        Take(editor, lent);
        Game.Hand.Back();       // another look at the foes
        UntilScreen("BattlePveSetup");
        Settle();
        ToEditor();
        // Leaving the editor has closed the list of guests, so it is opened again before a second
        // one can be taken.
        Game.Hand.Click(editor.Node.Find("guardianOff")!);
        Settle();
        // He was lent at 35, but the player is at 20, and the lower level counts.
        Assert.Contains(editor.grideSelected!.Node.GetAllDown<UIBattlePlayerHeroItem>(), slot => slot.heroID == lent && slot.labelLevel!.Text == "20");
        // Needs another guest for hire besides the lent one; First throws when there is none.
        Take(editor, AllianceMgr.Instance.guardiansHireable!.Select(static guest => guest.hero!.id).First(guest => guest != lent));
        // Looked for before Settle, because Take returns without settling when no dialog is open.
        Assert.True(Shows(UIUtility.GetLocal("ERROR/EDIT_TEAM_SELECT_ONE_GURADIAN_ONLY")));
        Settle();

        Game.Click("btnFight");
        Game.Until(() => CombatMgr.Instance.IsInDeploy && DeployMgr.Instance.IsIdle && GameUI.IsIdle);
        var guest = Battleground.ArmyOf(lent).MyHero.info;
        Assert.Equal(20, guest.level);
        // Two routes to one number: the hero as he stands in the battle, and the team's power
        // worked out from his id. If one of them used level 35, they would lie far apart.
        Assert.Equal(UnitPower.EvaluateHeroPower(guest), SnapshotUtility.CalcLocalTeamPower([new TeamHeroInfo(lent, off: false)]), tolerance: 10f);
        Game.StartBattle();
        // Read before the battle is finished, so that the 10 points it brings the house can be
        // checked at the end.
        var exp = ExpOfHouse();
        Assert.Equal(CombatResult.CombatResult_Victory, Game.FinishBattle().result);
        Settle();
        Game.UntilAnswered();
        // One battle uses the loan up, which is why neither the retry nor the reload below may
        // field him.
        Assert.Null(AllianceMgr.Instance.GetHireableGuardian(lent));

        Game.Until(() => Sees("buttonRetry"));
        Game.Click("buttonRetry");
        Game.Until(() => CombatMgr.Instance.IsInDeploy && DeployMgr.Instance.IsIdle && GameUI.IsIdle);
        Assert.DoesNotContain(CombatObjMgr.Instance.GetAllArmies(), army => army.MyHero.info.id == lent);

        DeployReload.Run();
        Game.UntilAnswered();
        Game.Until(() => CombatMgr.Instance.IsInDeploy && DeployMgr.Instance.IsIdle && GameUI.IsIdle);
        Assert.DoesNotContain(CombatObjMgr.Instance.GetAllArmies(), army => army.MyHero.info.id == lent);
        AllianceMgr.OpenAllianceMain("test");
        UntilScreen("Alliance");
        Game.UntilAnswered();
        Settle();
        Assert.True(Shows($"{exp + 10}/2000"));
    }

    /// <summary>A friend in the same house lends him. Answers under which name.</summary>
    string LendPell(int level)
    {
        var key = Game.Realm.Admit("bert");
        Game.Realm.Change(key.Account, turn =>
        {
            turn.Player.AtLevel(level).InHouse();
            // Takes the hero the account already has, so there are not two of the kind. Level and
            // experience are set together to agree with each other.
            var hero = turn.Player.FindUnit("Hero_Pell") ?? turn.Player.AddUnit("Hero_Pell");
            (hero.level, hero.exp) = (level, Growth.ExpOf(level));
        });
        // A client of its own, talking straight to the realm: bert's messages do not pass through
        // the player's line or its counts.
        var bert = new GameClient(Game.Realm.Answer);
        bert.Login(key.Account, key.Key);
        return bert.Ask<MsgAllianceGuardianDispatchRsp>(MSG_ALLIANCE_GUARDIAN_DISPATCH_REQ, new MsgAllianceGuardianDispatchReq { heroId = "Hero_Pell" }).guardian!.hero!.id!;
    }

    int ExpOfHouse()
    {
        var exp = 0;
        // Reads the realm's own figure, not the client's copy. The player must be in a house, or
        // this throws.
        Game.Realm.Change(Player.m_userId!, turn => exp = Houses.Of(turn.Player)!.Exp);
        return exp;
    }

    /// <summary>
    /// Looked up anew at each use, so a row replaced after an answer is not clicked by mistake.
    /// </summary>
    List<UIAllianceGuardianListItem> Rooms => The<UIAllianceGuardianView>().mineRoot!.Node.GetAllDown<UIAllianceGuardianListItem>();

    void Take(GameScreenBasicEditTeam editor, string guest)
    {
        Game.Hand.Click(editor.heroWrapHelper.Node.GetAllDown<UIBattlePlayerHeroItem>().Single(item => item.heroID == guest).Node);
        // Gives a dialog ten frames to open; one that does is closed, so that it does not cover
        // the editor.
        Game.Step(10);
        if (!GameUI.IsAnyDialogOpened) return;
        GameUI.CloseMessageBox();
        Settle();
    }

    void ToGuests()
    {
        AllianceMgr.OpenAllianceMain("test");
        UntilScreen("Alliance");
        // The main view needs its data before the guests' button is pressed.
        Game.UntilAnswered();
        Settle();
        Click(The<UIAllianceMainView>().btnGuardians);
    }

    void Click(Button? button)
    {
        Game.Hand.Click(button!.Node);
        Game.UntilAnswered();
        Settle();
    }
}
