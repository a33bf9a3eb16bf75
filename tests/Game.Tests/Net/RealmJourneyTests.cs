/*
 * Plays whole journeys of the running game against the realm: a quest reward, accounts on one
 * device at several realms, a realm that is down, and a lost key. The tests prepare the stored
 * account or the realm's player first, start the game, and then click through dialogs as the
 * player would. The Until helpers at the end wait for a dialog or a text before the next click.
 */
using Quarnel.Realm;

namespace Quarnel.Tests;

/// <summary>The running game and the realm agree on who plays and on what he is given.</summary>
public sealed class RealmJourneyTests : GameTest
{
    [Fact]
    public void A_hero_that_a_quest_pays_joins_the_running_game_and_costs_no_splinters()
    {
        var row = Design.Row("QuestInfo", "A_C1");
        // The hero stands in whichever of the five reward slots has the type "GameHero"; First
        // throws if none has.
        var hero = row[$"RewardID{Enumerable.Range(1, 5).First(slot => row[$"RewardThing{slot}"] == "GameHero")}"];
        Game.Given(player => player.Data.quests.Single(quest => quest.id == "A_C1").state = QuestStateType.QUEST_STATE_TYPE_COMPLETE);
        // With thirty stones in the bag, a price taken for the hero would show in the comparison
        // at the end.
        Game.Given(player => player.AddItem("Stone_" + hero, 30));
        Game.ToCity();
        Assert.Null(HeroMgr.GetMemHero(hero));

        Assert.True(QuestMgr.Instance.FinishQuest("A_C1"));
        Game.UntilAnswered();
        Assert.NotNull(HeroMgr.GetMemHero(hero));
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_new_device_gets_an_account_of_its_own_at_each_realm_and_keeps_it()
    {
        LocalAccount.Read(out var atHome, out _);
        // Makes the stored account belong to another realm, so the game may not use it here.
        LocalAccount.BelongTo("http://realm/");
        Game.ToCity();
        var abroad = QNetworkClient.Instance!.UserId;
        Assert.NotEqual(atHome, abroad);
        Game.Restart();
        Assert.Equal((abroad, $"Player {abroad}"), (QNetworkClient.Instance!.UserId, PlayerMgr.LocalPlayerName));
        // The account from home stays stored under its own name.
        Assert.Equal(atHome, Settings.Text("GameAccount_PUID"));
    }

    [Fact]
    public void A_realm_that_is_down_at_the_start_gets_the_error_box_and_the_game_goes_on_when_it_is_back()
    {
        Game.Line.IsDown = true;
        Game.Start();
        Game.Until(() => GameUI.GetCurDialogName() == "MessageTop" && GameUI.IsIdle);
        Game.Click("buttonConfirm");
        // Trying again while the line is still down has to lead back to the box, not to a dead
        // end.
        Game.Until(() => GameUI.GetCurDialogName() == "MessageTop" && GameUI.IsIdle);
        Game.Line.IsDown = false;
        Game.Click("buttonConfirm");
        Game.UntilCity();
    }

    [Fact]
    public void Who_has_lost_his_key_is_asked_until_a_code_lets_him_in()
    {
        var told = new System.Text.StringBuilder();
        Log.Least = LogKind.Info;
        // Collects all messages with their stacks from Info upwards, for the search for secrets at
        // the end.
        Log.OnMessage += (text, stack, _) => told.Append(text).Append(stack);
        LocalAccount.Read(out var town, out _);
        // The account is right and the key is wrong, so the realm refuses him.
        LocalAccount.Write(town, "a key from before");
        Game.Start();
        UntilAsked();
        Assert.Contains(town, Game.Text("labelContent"), StringComparison.Ordinal);
        Game.Step(30);
        // Going back must not get him past the question: the game returns to the login and asks
        // again.
        Game.Hand.Back();
        Game.Until(() => ClientControl.Instance!.CurrentState == ClientControl.State.Login);
        UntilAsked();

        Game.Click("buttonConfirm");
        UntilOpen("InputRecoverCode");
        Game.Hand.Type("no such code");
        Game.Click("okBtn");
        UntilTold("ERROR/RECOVER_CODE_INFO_NOT_FOUND");
        Game.Click("cancelBtn");
        UntilAsked();
        // Neither a wrong code nor cancelling may replace the account that he wants back.
        Assert.Equal(town, QAccount.AccountId);

        Game.Click("buttonConfirm");
        UntilOpen("InputRecoverCode");
        // Taken directly from the realm, so the code exists before the line goes down.
        var code = Game.Realm.Recover(town)!;
        Game.Hand.Type(code);
        Game.Line.IsDown = true;
        Game.Click("okBtn");
        UntilTold("ERROR/NETWORK_ERROR");
        Game.Line.IsDown = false;
        // The same code still counts after the failed attempt. The second click follows at once,
        // as from an impatient player, and must do no harm.
        Game.Click("okBtn");
        Game.Hand.Click(World.Root.Find("okBtn")!);
        UntilOpen("Message");
        Game.Click("buttonConfirm");
        // The game is taken down and started again with the recovered account. Waiting for the
        // null first keeps UntilCity from looking at the old game.
        Game.Until(() => GameCore.Instance is null);
        Game.UntilCity();
        Assert.Equal(town, QNetworkClient.Instance!.UserId);
        // The code is searched for with and without its spaces, since either form would give it
        // away.
        Assert.All([code, code.Replace(" ", ""), QAccount.AccountKey!], secret => Assert.DoesNotContain(secret, told.ToString(), StringComparison.Ordinal));
    }

    [Fact]
    public void Where_two_realms_take_turns_at_one_address_both_towns_stay_his()
    {
        using var other = new RealmService(assets: World.Package, seed: 2);
        // Others are admitted before anna, so that she is not the first account there.
        for (var i = 0; i < 9; i++) other.Admit($"neighbour {i}");
        var there = other.Admit("anna");
        LocalAccount.Write(there.Account, there.Key);
        Game.Start();
        UntilAsked();
        // He declines to recover the town that this realm does not know and gets a new one here.
        Game.Click("buttonNo");
        Game.Until(() => GameCore.Instance is null);
        Game.UntilCity();
        var here = QNetworkClient.Instance!.UserId;
        Assert.NotEqual(there.Account, here);

        // The address stays the same and only the realm behind it changes. The device has to keep
        // both accounts and find the one that this realm accepts.
        World.Http = new FunctionTransport(other.Answer);
        Game.Restart();
        Assert.Equal(there.Account, QNetworkClient.Instance!.UserId);
        World.Http = Game.Line;
        Game.Restart();
        Assert.Equal(here, QNetworkClient.Instance!.UserId);
    }

    void UntilAsked() => UntilOpen("PerfectPrompt");

    /// <summary>
    /// Also waits until the interface is idle, so that the next click reaches the dialog.
    /// </summary>
    void UntilOpen(string dialog) => Game.Until(() => GameUI.GetCurDialogName() == dialog && GameUI.IsIdle);

    void UntilTold(string text) => Game.Until(() => World.Root.GetAllDown<Label>().Any(label => label.Text == UIUtility.GetLocal(text)), frames: 600);
}
