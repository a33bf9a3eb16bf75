/*
 * Restarts the whole game at many moments and checks that it always comes up anew. RestartMgr
 * waits until no ready mask is unset, then the old GameCore and the static state go and a new
 * start follows. The first test watches these stages one by one; the second restarts during a
 * start, a battle's loading or a replay, and looks only at whether the city is reached cleanly.
 */
namespace Quarnel.Tests;

public sealed class RestartTests : GameTest
{
    const int LONGEST_WAY = 150;

    [Fact]
    public void A_restart_waits_for_who_is_busy_and_begins_the_game_anew()
    {
        Game.Start();
        Game.Until(IsReady);
        var core = GameCore.Instance;
        QUtility.s_gmPassTime = 100;
        // Combat is marked busy before the restart is asked for, so the old core must still be
        // there ten frames later.
        RestartMgr.UnsetReady(RestartMgr.READY_MASK_COMBAT);
        RestartMgr.RestartGame();
        Game.Step(10);
        Assert.True(RestartMgr.IsRestarting && core == GameCore.Instance);

        RestartMgr.SetReady(RestartMgr.READY_MASK_COMBAT);
        // The held reference is never assigned again; it turns equal to null when the old core is
        // destroyed. The checks that follow fall between the two lives of the game, when the
        // configuration is still empty.
        Game.Until(() => core == null);
        Assert.True(ResourceMgr.Instance is null);
        Assert.Equal(0, QUtility.s_gmPassTime);
        Assert.Equal("", GameCore.Configuration["MusicCity"]);

        Game.Until(IsReady);
        Assert.Equal("mus_hearth", GameCore.Configuration["MusicCity"]);
    }

    [Theory]
    [InlineData("a start")]
    [InlineData("the way into a battle")]
    [InlineData("a replay")]
    public void A_restart_in_the_middle_of_anything_reaches_the_city(string anything)
    {
        Game.ToCity();
        // The replay needs a finished battle, whose number Begin takes from the last end message.
        if (anything == "a replay") FightABattle();
        // Early moments are tried frame by frame and later ones further apart: 0, 1, 2 up to 8,
        // then 10, 12, 14, 16, 19 and so on below 150.
        for (var frames = 0; frames < LONGEST_WAY; frames += 1 + frames / 8)
        {
            Begin(anything);
            Game.Step(frames);
            GameCore.Restart();
            Game.Until(() => !RestartMgr.IsRestarting);
            Game.UntilCity();
            // A node left over from the life before would stand beside its successor under the
            // same name.
            Assert.Distinct(World.Root.Children.Select(static node => node.Name));
        }
    }

    void FightABattle()
    {
        Game.ToDeploy("C1_E1");
        Game.StartBattle();
        Game.FinishBattle();
    }

    void Begin(string what)
    {
        switch (what)
        {
            case "a start":
                GameCore.Restart();
                Game.Until(() => !RestartMgr.IsRestarting);
                break;
            case "a replay":
                var battle = Game.Line.Last<MsgCombatEndReq>(MessageId.MSG_COMBAT_END_REQ).battleId;
                BattleHistoryMgr.Instance.RequestCombatReplay(ReplayMode.RM_InstantReplay, battle);
                break;
            default:
                CombatMessage.SendCampaignCombatInitReq("C1_E1", 1);
                break;
        }
    }

    static bool IsReady() => GameCore.Instance is { IsReady: true };
}
