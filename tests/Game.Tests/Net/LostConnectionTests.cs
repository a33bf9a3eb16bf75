/*
 * Puts a switch in front of the game's transport and throws it while the game runs. A request in
 * the background fails quietly, while one that the player waits for leads to the "Connecting"
 * dialog and then to a message whose button tries again.
 */
namespace Quarnel.Tests;

/// <summary>What a player sees and can do when the realm is gone.</summary>
public sealed class LostConnectionTests : GameTest
{
    bool m_isDown;

    public LostConnectionTests()
    {
        var realm = World.Http;
        // Result waits in place, so the transport behind it has to answer without needing another
        // frame.
        World.Http = new FunctionTransport(request => m_isDown ? throw new IOException("gone") : realm.Send(request, _ => { }, default).Result);
        Game.ToCity();
    }

    [Fact]
    public void The_player_may_try_again()
    {
        m_isDown = true;
        PlayerMessage.SendUpdateRealTimeReq();          // nobody waits for that
        Game.Step(120);
        Assert.False(GameUI.IsAnyDialogOpened);
        PlayerMgr.Instance.UpdatePlayerIcon("icon_gear", "");
        Game.Until(() => GameUI.IsDialogOpened("Connecting"));
        Game.Until(() => GameUI.IsDialogOpened("MessageTop"));
        m_isDown = false;
        World.Root.GetDown<GameDialogMessageTop>()!.buttonConfirm!.OnClick.Raise();
        // The icon is not set a second time: the button alone has to bring the earlier request
        // through.
        Game.Until(() => PlayerMgr.GetLocalPlayer()!.portrait == "icon_gear");
        Game.Until(() => !GameUI.IsAnyDialogOpened);
    }
}
