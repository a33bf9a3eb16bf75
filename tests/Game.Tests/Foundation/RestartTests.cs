namespace Quarnel.Tests;

public sealed class RestartTests : GameTest
{
    [Fact]
    public void A_restart_waits_for_who_is_busy_and_begins_the_game_anew()
    {
        Game.Start();
        Game.Until(IsReady);
        var core = GameCore.Instance;
        QUtility.s_gmPassTime = 100;
        RestartMgr.UnsetReady(RestartMgr.READY_MASK_COMBAT);
        RestartMgr.RestartGame();
        Game.Step(10);
        Assert.True(RestartMgr.IsRestarting && core == GameCore.Instance);

        RestartMgr.SetReady(RestartMgr.READY_MASK_COMBAT);
        Game.Until(() => !RestartMgr.IsRestarting);
        Assert.True(core == null && ResourceMgr.Instance is null);
        Assert.Equal(0, QUtility.s_gmPassTime);
        Assert.Equal("", GameCore.Configuration["MusicCity"]);

        Game.Until(IsReady);
        Assert.Equal("mus_hearth", GameCore.Configuration["MusicCity"]);
    }

    static bool IsReady() => GameCore.Instance is { IsReady: true };
}
