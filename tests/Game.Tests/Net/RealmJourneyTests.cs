using Quarnel.Realm;

namespace Quarnel.Tests;

/// <summary>The running game and the realm agree on who plays and on what he is given.</summary>
public sealed class RealmJourneyTests : GameTest
{
    [Fact]
    public void A_hero_that_a_quest_pays_joins_the_running_game_and_costs_no_splinters()
    {
        var row = Design.Row("QuestInfo", "A_C1");
        var hero = row[$"RewardID{Enumerable.Range(1, 5).First(slot => row[$"RewardThing{slot}"] == "GameHero")}"];
        Game.Given(player => player.Data.quests.Single(quest => quest.id == "A_C1").state = QuestStateType.QUEST_STATE_TYPE_COMPLETE);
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
        LocalAccount.BelongTo("http://realm/");
        Game.ToCity();
        var abroad = QNetworkClient.Instance!.UserId;
        Assert.NotEqual(atHome, abroad);
        Game.Restart();
        Assert.Equal((abroad, $"Player {abroad}"), (QNetworkClient.Instance!.UserId, PlayerMgr.LocalPlayerName));
        Assert.Equal(atHome, Settings.Text("GameAccount_PUID"));
    }

    [Fact]
    public void A_realm_that_is_down_at_the_start_gets_the_error_box_and_the_game_goes_on_when_it_is_back()
    {
        Game.Line.IsDown = true;
        Game.Start();
        Game.Until(() => GameUI.GetCurDialogName() == "MessageTop" && GameUI.IsIdle);
        Game.Click("buttonConfirm");
        Game.Until(() => GameUI.GetCurDialogName() == "MessageTop" && GameUI.IsIdle);
        Game.Line.IsDown = false;
        Game.Click("buttonConfirm");
        Game.UntilCity();
    }

    [Fact]
    public void A_device_whose_key_is_refused_is_told_so_and_gets_no_new_town()
    {
        LocalAccount.Write("1001", "another realm's key");
        Game.Start();
        Game.Until(() => GameUI.GetCurDialogName() == "Message");
        LocalAccount.Read(out var account, out _);
        Assert.Equal(("1001", false), (account, QNetworkClient.Instance!.IsLogin()));
    }
}
